import { catchError, concatMap, defer, EMPTY, groupBy, mergeMap, Observable, Subject, takeUntil, tap } from 'rxjs';

interface Turn {
  subject: string;
  request$: Observable<unknown>;
}

/**
 * Sends the requests about one subject one after another. So the server does what the person did last, and no answer is
 * older than the one before it. A request that nobody waits for any more is left out.
 */
export class Turns {
  private readonly taken$ = new Subject<Turn>();

  constructor() {
    this.taken$
      .pipe(
        groupBy(({ subject }) => subject),
        mergeMap((turns$) => turns$.pipe(concatMap(({ request$ }) => request$))),
      )
      .subscribe();
  }

  take<T>(request$: Observable<T>, subject = ''): Observable<T> {
    return new Observable((waiting) => {
      const over$ = new Subject<void>();
      const turn$ = defer(() => (waiting.closed ? EMPTY : request$)).pipe(
        tap(waiting),
        takeUntil(over$),
        catchError(() => EMPTY),
      );
      this.taken$.next({ subject, request$: turn$ });
      return () => over$.next();
    });
  }
}
