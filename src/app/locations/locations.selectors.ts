import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';
import type { AvailabilityMap, StoreLocation } from './locations.model';

export interface LocationsStateModel {
  /** As the server sent them: the cart's pick-up store first, then the favourites. */
  favorites: StoreLocation[];
  /** Tells a customer without favourites from one whose favourites have not arrived. */
  favoritesLoaded: boolean;
  locationsAvailability: AvailabilityMap;
}

export const LOCATIONS = new StateToken<LocationsStateModel>('locations');

const locations = createPropertySelectors<LocationsStateModel>(LOCATIONS);

export class LocationsSelectors {
  static readonly allFavoritesLocations = locations.favorites;
  static readonly favoritesLoaded = locations.favoritesLoaded;
  static readonly availabilityLocations = locations.locationsAvailability;

  @Selector([locations.favorites])
  static onlyFavoritesLocations(favorites: StoreLocation[]) {
    return favorites.filter(({ isFavorite }) => isFavorite);
  }

  @Selector([locations.favorites])
  static pickupLocation(favorites: StoreLocation[]) {
    return favorites.filter(({ isFavorite }) => !isFavorite);
  }
}
