import { inject } from '@angular/core';
import { injectLoadAtEntry } from '@app/shared/loading/load-at-entry';
import { Store } from '@ngxs/store';
import { DcLoadFromBackend } from './coupons.actions';
import { DcSelectors } from './coupons.selectors';

/**
 * The load of a page with coupons.
 *
 * @param lacksCoupon Whether the page misses a coupon. That one may be newer than the list, which is then asked for anew.
 */
export function injectLoadCoupons(lacksCoupon = () => false): () => void {
  const store = inject(Store);
  return injectLoadAtEntry(() => {
    const isOutdated = store.selectSnapshot(DcSelectors.dcLoad) === 'loaded' && lacksCoupon();
    return new DcLoadFromBackend({ enableActionCaching: !isOutdated });
  });
}
