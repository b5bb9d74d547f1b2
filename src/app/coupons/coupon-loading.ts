import { inject } from '@angular/core';
import { succeeds } from '@app/shared/loading/load-status';
import { whenBackInApp } from '@app/shared/loading/when-back-in-app';
import { whenCustomerChanges } from '@app/shared/loading/when-customer-changes';
import { Store } from '@ngxs/store';
import { DcLoadFromBackend } from './coupons.actions';
import { DC } from './coupons.selectors';

/** The load that a page of coupons starts at every entry. It also follows the customer and returns to the app. */
export function injectLoadCoupons(): () => void {
  const store = inject(Store);
  reloadCouponsWithCustomer();
  return () => loadCoupons(store);
}

/** For as long as the calling component lives. */
export function reloadCouponsWithCustomer(): void {
  const store = inject(Store);
  whenCustomerChanges(() => loadCoupons(store));
  whenBackInApp(() => loadCoupons(store));
}

function loadCoupons(store: Store): void {
  // The cache does not hear of a refresh that has failed.
  const { dcLoad, dcTransactionsLoad } = store.selectSnapshot(DC);
  const hasFailed = dcLoad === 'failed' || dcTransactionsLoad === 'failed';
  // The pages read from the store how it ends.
  void succeeds(store.dispatch(new DcLoadFromBackend({ enableActionCaching: !hasFailed })));
}
