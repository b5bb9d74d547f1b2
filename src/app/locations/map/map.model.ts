import type { GeoPoint, MapRegion } from '../locations.model';

export const LocationServiceAvailability = {
  DISABLED_OS: 'disabled_os',
  DISABLED_APP: 'disabled_app',
  AVAILABLE: 'available',
  NOT_DETERMINED: 'not_determined',
} as const;
export type LocationServiceAvailability =
  (typeof LocationServiceAvailability)[keyof typeof LocationServiceAvailability];

/** Where our own web host serves tiles and places to a deployment that has no key for the hosted map. */
export const OWN_MAP_PATH = '/map';
export const OWN_TILE_ZOOMS = { min: 6, max: 12 };

/** A place as our own web host sends it. Its description ("Genève GE", "8001 Zürich ZH") also serves as its id. */
export interface NamedPlace extends GeoPoint {
  description: string;
}

export interface PlacePrediction {
  id: string;
  description: string;
}

export interface GeocodedPlace {
  point: GeoPoint;
  address: string;
}

export const ZERO_RESULTS = 'ZERO_RESULTS';

/** The message is a status name such as `ZERO_RESULTS`, or the key of a text. */
export class PlaceSearchError extends Error {}

export interface MapMarker {
  id: string;
  point: GeoPoint;
  title: string;
  /** Without one, the provider's standard pin. */
  icon?: string;
  size: number;
  zIndex: number;
  /** The point lies under the middle of the icon, not under its tip. */
  isCentered?: boolean;
  isTappable?: boolean;
}

export interface MapOptions {
  center: GeoPoint;
  zoom: number;
  background: string;
  onMarkerTap: (id: string) => void;
  onMapTap: () => void;
  onDragEnd: () => void;
}

/** A map on the screen. Neither `fit` nor `panTo` counts as a drag. */
export interface DrawnMap {
  /** Replaces all markers. */
  setMarkers(markers: MapMarker[]): void;
  /** Shows the element above a marker, and closes the window that was open. */
  openInfo(markerId: string, content: HTMLElement): void;
  closeInfo(): void;
  fit(points: GeoPoint[]): void;
  /** Moves at once, so that `view` is right straight after. */
  panTo(point: GeoPoint): void;
  view(): MapRegion & { zoom: number };
  destroy(): void;
}

/** What the app needs of a map and its place search, whoever provides them. */
export interface MapProvider {
  /** Swiss places only. */
  suggest(text: string): Promise<PlacePrediction[]>;
  geocode(place: string | GeoPoint): Promise<GeocodedPlace>;
  /** Resolves when the map is ready to be fitted. */
  createMap(element: HTMLElement, options: MapOptions): Promise<DrawnMap>;
}
