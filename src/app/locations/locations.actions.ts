import type { Product } from '@app/product/product.model';
import type { AvailabilityListEntry, StoreLocation } from './locations.model';

export class ClearUserLocations {
  static readonly type = '[Locations] Clear user locations';
}

/** Asks the server unless the stock is known. Fails when no answer comes. */
export class CheckProductAvailabilityByLocation {
  static readonly type = '[Locations] Check availability Product by Location';
  constructor(readonly payload: { product: Product; location: StoreLocation }) {}
}

/** Asks the server unless the stock is known for these very entries. Fails when no answer comes. */
export class CheckListAvailabilityByLocation {
  static readonly type = '[Locations] Check List products availability by Location';
  constructor(readonly payload: { listId: string; entries: AvailabilityListEntry[]; locationVstId: string }) {}
}

/** For a store from a search that named the product, and so needs no request. */
export class CreateAvailabilityFromLocations {
  static readonly type = '[Locations] Create availability of the response locations';
  constructor(readonly payload: { product: Product; location: StoreLocation }) {}
}

export class GetFavoriteLocations {
  static readonly type = '[Locations] Get favorite locations';
}

export class AddFavoriteLocation {
  static readonly type = '[Locations] Add favorite location';
  constructor(readonly locationId: string) {}
}

export class DeleteFavoriteLocation {
  static readonly type = '[Locations] Delete favorite location';
  constructor(readonly locationId: string) {}
}

/** Has no handler: the store search bar hears it. */
export class FocusLocationsSearchbar {
  static readonly type = '[Locations] Focus searchbar';
}
