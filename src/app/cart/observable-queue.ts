import { catchError, concatMap, EMPTY, type Observable, startWith, Subject, switchMap } from 'rxjs';

/** Runs requests strictly one after another. Each result is delivered before the next request starts. */
export class ObservableQueue<Result> {
  private readonly added$ = new Subject<Observable<Result>>();
  private readonly reset$ = new Subject<void>();

  /** @param onError Hears of a request that has thrown. The queue goes on with the next. */
  constructor(private readonly onError: (error: unknown) => void) {}

  add(request$: Observable<Result>): void {
    this.added$.next(request$);
  }

  /** Drops the waiting requests and cancels the running one. */
  reset(): void {
    this.reset$.next();
  }

  /** For one subscriber, who must be there before the first request is added. */
  getQueue$(): Observable<Result> {
    const skip = (error: unknown) => {
      this.onError(error);
      return EMPTY;
    };
    const results$ = this.added$.pipe(concatMap((request$) => request$.pipe(catchError(skip))));
    return this.reset$.pipe(
      startWith(undefined),
      switchMap(() => results$),
    );
  }
}
