import { createPropertySelectors, createSelector, StateToken } from '@ngxs/store';
import type { Order } from './orders.model';

export interface OrdersStateModel {
  /** As far as they have been paged in. Paging, facets and sort are in the filter state. */
  orders: Order[];
  /** Every order that has been opened, by its id. */
  orderDetails: Record<string, { order: Order; lastModified: number }>;
  /** The order whose rating form is open. */
  orderIdInRating: string;
  serverCacheBust: boolean;
}

export const ORDERS = new StateToken<OrdersStateModel>('orders');

const orders = createPropertySelectors<OrdersStateModel>(ORDERS);

export class OrdersSelectors {
  static readonly orders = orders.orders;
  static readonly serverCacheBust = orders.serverCacheBust;

  static readonly orderDetails = (orderId: string) =>
    createSelector([orders.orderDetails], (details): Order | undefined => details[orderId]?.order);
}
