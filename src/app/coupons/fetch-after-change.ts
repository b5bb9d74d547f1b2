import { inject } from '@angular/core';
import { injectFetchAfterFailure } from '@app/shared/loading/fetch-after-failure';
import type { LoadPhase } from '@app/shared/loading/load-status';
import { ignore } from '@common/utils/ignore';
import { Store, type TypedSelector } from '@ngxs/store';
import { defer, finalize, type Observable, tap } from 'rxjs';

/**
 * The operator for a change of one coupon or stamp pass. It fetches the list whenever the answers do not tell how things
 * stand: after a failure, and after changes of the same row that were under way together, since nobody knows which one
 * the server has made last.
 *
 * @param load Makes the action that fetches the list.
 * @param phase Selects how the latest fetch of it stands.
 */
export function injectFetchAfterChange(load: () => object, phase: TypedSelector<LoadPhase>) {
  const store = inject(Store);
  const fetchAfterFailure = injectFetchAfterFailure(load);
  const underWay = new Set<{ code: string }>();
  let haveOverlapped = false;

  function fetchIfOutdated(): void {
    const isLastOfOverlap = haveOverlapped && !underWay.size;
    // A list that is under way may have been made before this change, and would undo it on the screen.
    const isListOlder = store.selectSnapshot(phase) === 'loading';
    if (isLastOfOverlap) haveOverlapped = false;
    if (isLastOfOverlap || isListOlder) store.dispatch(load()).subscribe({ error: ignore });
  }

  return (code: string) =>
    <T>(change$: Observable<T>) =>
      defer(() => {
        const change = { code };
        haveOverlapped ||= [...underWay].some((other) => other.code === code);
        underWay.add(change);
        return change$.pipe(
          tap(() => {
            underWay.delete(change);
            fetchIfOutdated();
          }),
          fetchAfterFailure,
          finalize(() => underWay.delete(change)),
        );
      });
}
