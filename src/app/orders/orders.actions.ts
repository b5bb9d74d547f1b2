import type { FilterConfig } from '@app/catalogue/filter/filter.model';
import type { OrderComplaint } from './complaints/order-complaint.model';
import type { Order } from './orders.model';

/** The next page of the order history; with `clearCache`, page 0 in place of all that is held. */
export class Load {
  static readonly type = '[Orders] load';
  constructor(
    readonly clearCache = false,
    readonly filterConfig?: FilterConfig,
  ) {}
}

/** Page 0 of the order history with the filter's working copy. */
export class ApplyCurrentFilter {
  static readonly type = '[Orders] apply current filter';
}

/** With true, the next load of the order history asks the server for fresh data. */
export class SetServerCacheBust {
  static readonly type = '[Orders] set server cache bust';
  constructor(readonly serverCacheBust: boolean) {}
}

export class GetOrderDetails {
  static readonly type = '[Orders] get order details';
  constructor(
    readonly orderId: string,
    readonly sorting?: string,
  ) {}
}

/** Without a sorting, the products return to the server's order. */
export class SetOrderDetailSorting {
  static readonly type = '[Orders] set order detail sorting';
  constructor(
    readonly order: Order,
    readonly sorting?: string,
  ) {}
}

/** Asks first, and completes as soon as the question is on its way. */
export class Cancel {
  static readonly type = '[Orders] order will be canceled';
  constructor(readonly orderId: string) {}
}

/** The server has agreed. The order's coupons are the customer's again, and another delivery may be the next one. */
export class OrderCanceled {
  static readonly type = '[Orders] order canceled';
}

/** The rating form reports its end without naming the order, so the order is noted before the form opens. */
export class SetOrderIdInRating {
  static readonly type = '[Orders] set order id in rating';
  constructor(readonly orderId: string) {}
}

export class UpdateRatingStatus {
  static readonly type = '[Orders] update rating status';
}

export class SetOrderComplaintExists {
  static readonly type = '[Orders] set order complaint exists';
  constructor(readonly orderComplaint: OrderComplaint) {}
}

export class ResetStateOnLogout {
  static readonly type = '[Orders] reset state on logout';
}
