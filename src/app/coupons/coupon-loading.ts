import { inject } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectLoadAtEntry } from '@app/shared/loading/load-at-entry';
import { injectTellFailure } from '@app/shared/loading/tell-failure';
import { Store } from '@ngxs/store';
import { isToldByDcService } from './coupon-errors.service';
import { DcLoadFromBackend, DcTransactionsUpdate, DcUpdate } from './coupons.actions';
import { DcSelectors } from './coupons.selectors';

/** What a pull does. */
export function injectRefreshCoupons() {
  const store = inject(Store);
  const tellFailure = injectTellFailure({ onlyIf: (failure) => !isToldByDcService(failure) });
  return () => {
    const isLoggedIn = store.selectSnapshot(UserSelectors.isLoggedIn);
    const lists = isLoggedIn ? [new DcUpdate(), new DcTransactionsUpdate()] : new DcUpdate();
    return store.dispatch(lists).pipe(tellFailure);
  };
}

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
