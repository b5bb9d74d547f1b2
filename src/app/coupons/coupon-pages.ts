import { injectOpenPage } from '@app/shared/open-page';
import { RouteType } from '@app/shell/navigation/navigation.model';

/** What the details page is handed. */
export interface DcDetailsData {
  /** The customer came to free activation places, so a group offers to take none. */
  groupDcDetailActivationForbidden?: boolean;
}

/** Opens a page of the coupon section inside the tab that the customer is in. */
export function injectOpenCoupons() {
  const { openInTab } = injectOpenPage();
  return (routeType: RouteType, path = '', data?: DcDetailsData) =>
    openInTab(`digital-coupons${path}`, routeType, data);
}

export function injectOpenCouponDetails() {
  const openCoupons = injectOpenCoupons();
  return (code: string, data?: DcDetailsData) =>
    openCoupons(RouteType.DetailPage, `/details/${encodeURIComponent(code)}`, data);
}
