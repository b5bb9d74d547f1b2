import { inject } from '@angular/core';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { NetworkSelectors } from '@common/network/network.selectors';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { first, type Observable, type Subscription, switchMap, tap } from 'rxjs';

/**
 * The operator for every change that the server is asked for. A change that fails may have been made all the same, when
 * only its answer got lost, so what it touched is fetched again, as soon as there is a connection. The failure is
 * passed on.
 *
 * @param load Makes the action that fetches. A cached one has to run in any case (`enableActionCaching: false`); if it
 *   fails too, its next dispatch is not skipped.
 */
export function injectFetchAfterFailure(load: () => object) {
  const store = inject(Store);
  const dropAfterLogout = injectDropAfterLogout();
  const online$ = store.select(NetworkSelectors.isOnline).pipe(first(Boolean));
  let fetching: Subscription | undefined;

  function fetch(): void {
    fetching?.unsubscribe();
    const fetched$ = online$.pipe(switchMap(() => store.dispatch(load())));
    fetching = fetched$.pipe(dropAfterLogout).subscribe({ error: ignore });
  }

  return <T>(change$: Observable<T>) => change$.pipe(tap({ error: fetch }));
}
