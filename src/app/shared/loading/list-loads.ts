import { defer, EMPTY, filter, finalize, type Observable, Subject, takeUntil } from 'rxjs';

/**
 * Keeps the requests of paged lists in order, so that old rows never come back and no page is appended twice. A list
 * is named by an id; an owner of a single list leaves it out. A request that is no longer wanted is cancelled, and its
 * stream completes without a value.
 */
export class ListLoads {
  private readonly voided$ = new Subject<string>();
  private readonly underWay = new Set<string>();

  /** For a first page, a refresh or a new filter: makes all that was asked for the list before void. */
  replacing<T>(request$: Observable<T>, listId = ''): Observable<T> {
    return defer(() => {
      this.cancel(listId);
      return this.follow(request$, listId);
    });
  }

  /** For a further page: not sent while the list waits for another answer. */
  appending<T>(request$: Observable<T>, listId = ''): Observable<T> {
    return defer(() => (this.isBusy(listId) ? EMPTY : this.follow(request$, listId)));
  }

  isBusy(listId = ''): boolean {
    return this.underWay.has(listId);
  }

  cancel(listId = ''): void {
    this.voided$.next(listId);
  }

  private follow<T>(request$: Observable<T>, listId: string): Observable<T> {
    this.underWay.add(listId);
    return request$.pipe(
      takeUntil(this.voided$.pipe(filter((voided) => voided === listId))),
      finalize(() => this.underWay.delete(listId)),
    );
  }
}
