import type { Product } from '@app/product/product.model';

/** What a store page is used for. The value is the last segment of its route. */
export const LocationsDataToDisplay = {
  StoresList: 'stores',
  ProductAvailability: 'productAvailability',
  ProductsListAvailability: 'productsListAvailability',
  FilterProductsByLocation: 'filterProducts',
  PickUpStation: 'pickup',
  ActionsMagazineLocation: 'actionsMagazine',
} as const;
export type LocationsDataToDisplay = (typeof LocationsDataToDisplay)[keyof typeof LocationsDataToDisplay];

const CHOOSING_MODES: LocationsDataToDisplay[] = [
  LocationsDataToDisplay.FilterProductsByLocation,
  LocationsDataToDisplay.PickUpStation,
  LocationsDataToDisplay.ActionsMagazineLocation,
];

/** A tap on a store chooses it, instead of opening its page. */
export const isChoosing = (mode: LocationsDataToDisplay) => CHOOSING_MODES.includes(mode);

export const SwitchListMap = {
  ListResults: 'listResults',
  MapResults: 'mapResults',
  ListSearch: 'listSearch',
  MapSearch: 'mapSearch',
} as const;
export type SwitchListMap = (typeof SwitchListMap)[keyof typeof SwitchListMap];

export const TOO_MANY_FAVORITES = 'NumberOfFavoriteLocationsExeededError';

/** In degrees. */
export interface GeoPoint {
  latitude: number;
  longitude: number;
}

export interface MapRegion {
  center: GeoPoint;
  ne: GeoPoint;
  sw: GeoPoint;
}

export interface ClusterService {
  id: string;
  description: string;
  /** In a search's answer: the search asked for this service. */
  selected?: boolean;
}

export interface ServiceCluster {
  id: string;
  description: string;
  services?: ClusterService[];
}

export interface OpeningDay {
  day: string;
  shortDate: string;
  hours: string;
  hoursAfterLunchBreak?: string;
}

export interface SpecialOpeningDay {
  date?: string;
  comment?: string;
  closed?: boolean;
  hours?: string;
}

export interface StoreLocation {
  vstId: string;
  name: string;
  /** `id` is what the cart's delivery address is set to for a pick-up. */
  address?: { id: string; line1?: string; line2?: string; postalCode?: string; town?: string; phone?: string };
  geoPoint: GeoPoint;
  /** Kilometres from the point searched around. */
  distance?: number;
  /** False for the cart's pick-up store, which leads the list of favourites without being one. */
  isFavorite?: boolean;
  isSelectedAsDeliveryAddress?: boolean;
  isPickupPossible?: boolean;
  /** Only in a search with `availabilityProductId`. */
  productIsAvailable?: boolean;
  /** A path on the web host. */
  logoUrl?: string;
  isMegastore?: boolean;
  currentOpeningHours?: string;
  /** Today first. */
  openingHoursOfTheWeek?: OpeningDay[];
  specialOpeningHours?: SpecialOpeningDay[];
  serviceClusters?: ServiceCluster[];
  storeImages?: { url: string }[];
}

export interface LocationSearchParams extends GeoPoint {
  currentPage?: number;
  pageSize?: number;
  availabilityProductId?: string;
  onlyWithAvailableProductId?: boolean;
  onlyPickupPossible?: boolean;
  onlyOpen?: boolean;
  serviceId?: string[];
  neLat?: number;
  neLng?: number;
  swLat?: number;
  swLng?: number;
}

export interface LocationSearchResponse {
  locations?: StoreLocation[];
  pagination: { currentPage: number; totalPages: number; totalResults: number };
  serviceClusters?: ServiceCluster[];
}

export interface LocationFavoritesResponse {
  locations?: StoreLocation[];
}

/** Units in stock at one store. */
export interface ProductStock {
  code: string;
  quantity: number;
}

/** What the store pages read of an entry of the shopping list or of a product list. */
export interface AvailabilityListEntry {
  /** Absent from an entry that is only a text. */
  product?: Product | null;
  quantity?: number | null;
  name?: string | null;
  freeUnit?: string | null;
}

export type AvailabilityListType = 'ShoppingList' | 'MyLists';

/** The point that stores are searched around. */
export interface SearchedPlace {
  lat: number;
  lng: number;
  /** The point is the phone's own position. */
  geolocated: boolean;
  address: string;
}

export interface ProductAvailabilityPayload extends Partial<SearchedPlace> {
  product?: Product;
  listId?: string;
  listEntries?: AvailabilityListEntry[];
  locationName?: string;
  locationVstId?: string;
}

/** What a navigation hands to a store page. */
export interface LocationsHandOver {
  productAvailabilityPayload?: ProductAvailabilityPayload;
}

/** The stock of one product, or of a list's products, at one store. */
export interface AvailabilityOverview {
  /** For a product a text key, for a list a finished text. */
  summary: string;
  iconHome: string;
  iconMap: string;
  iconColor: 'success' | 'danger' | 'primary';
  quantity?: number;
  showDetailLink?: boolean;
  /** The `quantity` of an entry with a product is the store's stock. */
  listEntries?: AvailabilityListEntry[];
  availabilityUnknownProducts?: AvailabilityListEntry[];
  /** Stands for the entries that were checked: once the list has changed, its overview no longer counts. */
  entriesKey?: string;
  checkedAt?: number;
}

/** By product code or list id, then by store. */
export type AvailabilityMap = Partial<Record<string, Partial<Record<string, AvailabilityOverview>>>>;
