import { inject } from '@angular/core';
import { succeeds } from '@app/shared/loading/load-status';
import { whenBackInApp } from '@app/shared/loading/when-back-in-app';
import { whenCustomerChanges } from '@app/shared/loading/when-customer-changes';
import { Store } from '@ngxs/store';
import { DcLoadFromBackend } from './coupons.actions';
import { DcSelectors } from './coupons.selectors';

/**
 * The load that a page of coupons starts at every entry. It also follows the customer and returns to the app.
 *
 * @param lacksCoupon Whether the page misses a coupon. That one may be newer than the list, which is then asked for anew.
 */
export function injectLoadCoupons(lacksCoupon = () => false): () => void {
  const store = inject(Store);
  reloadCouponsWithCustomer();
  return () => {
    const isOutdated = store.selectSnapshot(DcSelectors.dcLoad) === 'loaded' && lacksCoupon();
    loadCoupons(store, !isOutdated);
  };
}

/** For as long as the calling component lives. */
export function reloadCouponsWithCustomer(): void {
  const store = inject(Store);
  whenCustomerChanges(() => loadCoupons(store));
  whenBackInApp(() => loadCoupons(store));
}

function loadCoupons(store: Store, enableActionCaching = true): void {
  // The pages read from the store how it ends.
  void succeeds(store.dispatch(new DcLoadFromBackend({ enableActionCaching })));
}
