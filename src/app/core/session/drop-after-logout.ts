import { inject, Injectable } from '@angular/core';
import { SessionEnded } from '@app/auth/auth.actions';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { defer, EMPTY, type Observable, takeUntil, takeWhile } from 'rxjs';

/** Listens from the first request on, and so knows of a session's end before anything that the end cancels. */
@Injectable({ providedIn: 'root' })
class EndedSessions {
  count = 0;

  constructor() {
    inject(Actions)
      .pipe(ofActionDispatched(SessionEnded))
      .subscribe(() => this.count++);
  }
}

/**
 * The operator for every request whose answer belongs to one person. When that person's session ends, the request is
 * cancelled and its stream completes, so nothing of theirs reaches whoever comes next. It may also follow a dispatch,
 * which reports a cancelled request as done.
 */
export function injectDropAfterLogout() {
  const sessionEnded$ = inject(Actions).pipe(ofActionDispatched(SessionEnded));
  const ended = inject(EndedSessions);
  return <T>(request$: Observable<T>) =>
    defer(() => {
      const endedBefore = ended.count;
      return request$.pipe(
        takeUntil(sessionEnded$),
        takeWhile(() => ended.count === endedBefore),
      );
    });
}

/**
 * The operator for a request that waits behind others, to be applied when it is asked for. The end of a session cancels
 * the running request before those that wait, and the next one would set out in the name of whoever has signed in.
 */
export function injectSkipAfterLogout() {
  const ended = inject(EndedSessions);
  return <T>(request$: Observable<T>): Observable<T> => {
    const endedBefore = ended.count;
    return defer(() => (ended.count === endedBefore ? request$ : EMPTY));
  };
}
