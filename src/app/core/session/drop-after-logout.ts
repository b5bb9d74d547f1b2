import { inject } from '@angular/core';
import { SessionEnded } from '@app/auth/auth.actions';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { type Observable, takeUntil } from 'rxjs';

/**
 * The operator for every request whose answer belongs to one person. When that person's session ends, the request is
 * cancelled and its stream completes, so nothing of theirs reaches whoever comes next.
 */
export function injectDropAfterLogout() {
  const sessionEnded$ = inject(Actions).pipe(ofActionDispatched(SessionEnded));
  return <T>(request$: Observable<T>) => request$.pipe(takeUntil(sessionEnded$));
}
