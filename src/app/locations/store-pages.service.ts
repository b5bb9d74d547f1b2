import { inject, Injectable } from '@angular/core';
import { injectOpenPage } from '@app/shared/open-page';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { Store } from '@ngxs/store';
import type {
  AvailabilityListEntry,
  LocationsDataToDisplay,
  ProductAvailabilityPayload,
  StoreLocation,
} from './locations.model';

/** The ways to the store pages. They exist under every tab, and open under the active one. */
@Injectable({ providedIn: 'root' })
export class StorePagesService {
  private readonly store = inject(Store);
  private readonly openInTab = injectOpenPage().openInTab;

  openSearch(mode: LocationsDataToDisplay, payload?: ProductAvailabilityPayload): void {
    this.open(`search/${mode}`, RouteType.Page, payload);
  }

  openResults(mode: LocationsDataToDisplay, payload: ProductAvailabilityPayload): void {
    this.open(`results/${mode}`, RouteType.Page, payload);
  }

  goToStoreDetails(vstId: string, routeType: RouteType = RouteType.DetailPage): void {
    this.open(`details/${encodeURIComponent(vstId)}`, routeType);
  }

  openListAvailabilityPage({ vstId, name }: StoreLocation, listId?: string, listEntries?: AvailabilityListEntry[]) {
    const payload = { locationName: name, locationVstId: vstId, listId, listEntries };
    this.open('list-products-availability', RouteType.DetailPage, payload);
  }

  /** For a page that was opened without the product or list that it is about. */
  leaveFor(url: '/tabs/home' | '/tabs/lists'): void {
    this.store.dispatch(new NavigateToPage({ route: { url, routeType: RouteType.DetailPage } }));
  }

  private open(path: string, routeType: RouteType, productAvailabilityPayload?: ProductAvailabilityPayload): void {
    const data = productAvailabilityPayload && { productAvailabilityPayload };
    this.openInTab(`locations/${path}`, routeType, data);
  }
}
