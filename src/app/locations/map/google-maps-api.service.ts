import { inject, Injectable } from '@angular/core';
import { SETTINGS } from '@app/core/environment/settings';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { Geolocation } from '@capacitor/geolocation';
import { Store } from '@ngxs/store';
import { defer, type Observable, switchMap, tap } from 'rxjs';
import type { GeoPoint } from '../locations.model';
import {
  type GeocodedPlace,
  type MapProvider,
  type PlacePrediction,
  PlaceSearchError,
  ZERO_RESULTS,
} from './map.model';

async function loadProvider(): Promise<MapProvider> {
  if (SETTINGS.mapsApiKey) return (await import('./hosted-provider')).loadHostedProvider(SETTINGS.mapsApiKey);
  return (await import('./own-provider')).ownProvider;
}

/** The map and its place search: the hosted ones where the settings hold a key, and else our own. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsApiService {
  private readonly store = inject(Store);
  private provider?: Promise<MapProvider>;

  /** Callers share a load that is under way. After a failure, the next call tries again. */
  loadScript(): Promise<MapProvider> {
    this.provider ??= loadProvider().catch((failure: unknown) => {
      this.provider = undefined;
      throw failure;
    });
    return this.provider;
  }

  getPlacePredictions(text: string): Observable<PlacePrediction[]> {
    return this.ask((provider) => provider.suggest(text));
  }

  /** By the id of a prediction, or by a position. */
  geocodePlace(place: string | GeoPoint): Observable<GeocodedPlace> {
    return this.ask((provider) => provider.geocode(place));
  }

  /** Where the phone is, with a name for it. The system asks for the permission; a refusal fails the stream. */
  getUserPosition(): Observable<GeocodedPlace> {
    return defer(() => Geolocation.getCurrentPosition()).pipe(
      switchMap(({ coords: { latitude, longitude } }) => this.geocodePlace({ latitude, longitude })),
    );
  }

  /** Streams, so that a question which is no longer wanted brings neither its answer nor its toast. */
  private ask<Answer>(question: (provider: MapProvider) => Promise<Answer>): Observable<Answer> {
    return defer(() => this.loadScript().then(question)).pipe(tap({ error: (failure) => this.tellStatus(failure) }));
  }

  private tellStatus(failure: unknown): void {
    if (!(failure instanceof PlaceSearchError)) return;
    const message =
      failure.message === ZERO_RESULTS ? 'app.location.searchNoResults.snackbar.message' : failure.message;
    this.store.dispatch(new DisplayToast({ message }));
  }
}
