import { inject } from '@angular/core';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { pathOf } from '@common/utils/path-of';
import { Store } from '@ngxs/store';
import { defer, filter, type Observable } from 'rxjs';

/**
 * The operator between a request and the page that its answer leads to: whoever has gone elsewhere meanwhile is not
 * pulled back. The stream ends as before, so busy marks do too.
 */
export function injectDropAfterLeaving() {
  const page = inject(Store).selectSignal(NavigationSelectors.currentPage);
  const path = () => pathOf(page()?.url ?? '');
  return <T>(answer$: Observable<T>) =>
    defer(() => {
      const askedOn = path();
      return answer$.pipe(filter(() => path() === askedOn));
    });
}
