/*
 * Sends the requests for store search, details, stock and favourites. It keeps no state and
 * handles no errors, so both are up to the caller. Each method returns an observable that sends
 * its request on subscription, and once more for a further subscriber. Stock and favourites come
 * back as a plain list, empty when the answer has none; a search answer is passed on whole.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { map, type Observable } from 'rxjs';
import type {
  LocationFavoritesResponse,
  LocationSearchParams,
  LocationSearchResponse,
  ProductStock,
  StoreLocation,
} from './locations.model';

const toLocations = map(({ locations }: LocationFavoritesResponse) => locations ?? []);

/** A list travels as one value, its elements joined by commas. */
function queryOf(params: LocationSearchParams): string {
  // Only `undefined` is left out: `false` and 0 are sent, and an empty list goes as a name without
  // a value.
  const given = Object.entries(params).filter(([, value]) => value !== undefined);
  // `String` does the joining, then the comma is encoded: `serviceId` with a and b becomes
  // `serviceId=a%2Cb`.
  return given.map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`).join('&');
}

@Injectable({ providedIn: 'root' })
export class LocationsService {
  private readonly http = inject(HttpClient);

  getLocations(params: LocationSearchParams): Observable<LocationSearchResponse> {
    return this.http.get<LocationSearchResponse>(`${rest`/locations/searchAroundCoordinates`}?${queryOf(params)}`);
  }

  getLocationDetails(vstId: string): Observable<StoreLocation> {
    return this.http.get<StoreLocation>(rest`/locations/detail/${vstId}`);
  }

  getProductsAvailabilityForLocation(products: string[], vstId: string): Observable<ProductStock[]> {
    return this.http
      .post<{ products?: ProductStock[] }>(rest`/locations/${vstId}/product-availability`, { products })
      .pipe(map((answer) => answer.products ?? []));
  }

  loadFavoritesLocations(): Observable<StoreLocation[]> {
    return this.http.get<LocationFavoritesResponse>(rest`/account/locations/favorites`).pipe(toLocations);
  }

  /**
   * The path names the store, so the body stays empty. The answer carries a list of favourites,
   * just as loading does.
   */
  addLocationAsFavorite(vstId: string): Observable<StoreLocation[]> {
    return this.http.post<LocationFavoritesResponse>(rest`/account/locations/favorites/${vstId}`, {}).pipe(toLocations);
  }

  deleteFavoriteLocation(vstId: string): Observable<StoreLocation[]> {
    return this.http.delete<LocationFavoritesResponse>(rest`/account/locations/favorites/${vstId}`).pipe(toLocations);
  }
}
