import {
  type AvailabilityOverview,
  type GeoPoint,
  LocationsDataToDisplay,
  type StoreLocation,
} from '../locations.model';
import type { MapMarker } from './map.model';

const picture = (name: string) => `/assets/illustrations/${name}.svg`;

/** Nothing stands for the map's standard pin. */
export function markerIcon(mode: LocationsDataToDisplay, isFavorite: boolean, overview?: AvailabilityOverview) {
  switch (mode) {
    case LocationsDataToDisplay.StoresList:
    case LocationsDataToDisplay.PickUpStation:
      return picture(isFavorite ? 'map_marker_liked' : 'map_marker_location');
    case LocationsDataToDisplay.ProductAvailability:
    case LocationsDataToDisplay.ProductsListAvailability:
      return overview?.iconMap ?? picture('map_marker_unknown_availability');
    default:
      return undefined;
  }
}

export function storeMarker(location: StoreLocation, icon: string | undefined, isTappable: boolean): MapMarker {
  return {
    id: location.vstId,
    point: location.geoPoint,
    title: location.name,
    icon,
    size: 40,
    zIndex: 1000,
    isTappable,
  };
}

export function userMarker(point: GeoPoint, title: string): MapMarker {
  return { id: 'user', point, title, icon: picture('map_user_position'), size: 35, zIndex: 2000, isCentered: true };
}
