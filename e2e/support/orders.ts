import type { App } from './app';
import { openLists } from './lists';

/** Of the first sample customer. */
export const SAMPLE_ORDERS = {
  cancellable: '69000998',
  packed: '69000997',
  /** With two products of a counter, and one that has run out. Can be rated and complained about. */
  delivered: '69000996',
  withWarranty: '69000995',
  /** Its invoice has two pages. */
  large: '69000994',
  complainedAbout: '69000993',
};

export const openOrder = (app: App, orderId: string) => openLists(app, `/tabs/lists/order-details/${orderId}`);
