import { inject } from '@angular/core';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { Store } from '@ngxs/store';

/** What the details page is handed. */
export interface DcDetailsData {
  /** The customer came to free activation places, so a group offers to take none. */
  groupDcDetailActivationForbidden?: boolean;
}

/** Opens a page of the coupon section inside the tab that the customer is in. */
export function injectOpenCoupons() {
  const store = inject(Store);
  return (routeType: RouteType, path = '', data?: DcDetailsData) => {
    const tab = store.selectSnapshot(NavigationSelectors.activeTab) || Tab.Home;
    const route = { url: `/tabs/${tab}/digital-coupons${path}`, routeType };
    return store.dispatch(new NavigateToPage({ route, options: { animationDirection: 'forward', state: { data } } }));
  };
}

export function injectOpenCouponDetails() {
  const openCoupons = injectOpenCoupons();
  return (code: string, data?: DcDetailsData) =>
    openCoupons(RouteType.DetailPage, `/details/${encodeURIComponent(code)}`, data);
}
