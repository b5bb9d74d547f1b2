import { inject } from '@angular/core';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { IabType } from '@app/shell/in-app-browser/in-app-browser.model';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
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

  function open(orderId: string, child: string, routeType: RouteType, data?: DocumentHandOver): void {
    const tab = store.selectSnapshot(NavigationSelectors.activeTab) || Tab.Lists;
    const lists = tab === Tab.Lists ? '/tabs/lists' : `/tabs/${tab}/lists`;
    const url = `${lists}/order-details/${encodeURIComponent(orderId)}${child}`;
    store.dispatch(new NavigateToPage({ route: { url, routeType }, options: data && { state: { data } } }));
  }

  return {
    openDetails: (orderId: string) => open(orderId, '', RouteType.DetailPage),
    openComplaint: (orderId: string) => open(orderId, '/complaint', RouteType.DetailPage),
    openDocument: (orderId: string, document: DocumentHandOver) => open(orderId, '/pdf', RouteType.Page, document),

    openRating({ orderId, ratingLink = '' }: Order): void {
      store.dispatch([new SetOrderIdInRating(orderId), new IabLoad({ url: ratingLink, type: IabType.typeRating })]);
    },
  };
}
