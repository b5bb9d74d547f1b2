import { inject } from '@angular/core';
import { injectOpenPage } from '@app/shared/open-page';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { IabType } from '@app/shell/in-app-browser/in-app-browser.model';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { Store } from '@ngxs/store';
import { SetOrderIdInRating } from './orders.actions';
import type { Order, OrderPdfType } from './orders.model';

/** The viewer builds the address itself: it holds the access token, and a browser writes its history to disk. */
export interface DocumentHandOver {
  pdfType: OrderPdfType;
  /** Without the extension. */
  fileName?: string;
}

/** The ways to the pages about one order, inside the tab that the person is in. */
export function injectOrderPages() {
  const store = inject(Store);

  const { openInTab } = injectOpenPage();
  const open = (orderId: string, child: string, routeType: RouteType, data?: DocumentHandOver) =>
    openInTab(`lists/order-details/${encodeURIComponent(orderId)}${child}`, routeType, data);

  return {
    openDetails: (orderId: string) => open(orderId, '', RouteType.DetailPage),
    openComplaint: (orderId: string) => open(orderId, '/complaint', RouteType.DetailPage),
    openDocument: (orderId: string, document: DocumentHandOver) => open(orderId, '/pdf', RouteType.Page, document),

    openRating({ orderId, ratingLink = '' }: Order): void {
      store.dispatch([new SetOrderIdInRating(orderId), new IabLoad({ url: ratingLink, type: IabType.typeRating })]);
    },
  };
}
