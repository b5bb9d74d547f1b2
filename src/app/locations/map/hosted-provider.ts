/// <reference types="google.maps" />
import { crashReporter } from '@common/recording/crash-reporter';
import type { GeoPoint } from '../locations.model';
import {
  type DrawnMap,
  type MapMarker,
  type MapOptions,
  type MapProvider,
  PlaceSearchError,
  ZERO_RESULTS,
} from './map.model';

const SCRIPT_URL = 'https://maps.googleapis.com/maps/api/js';
const LOAD_FAILED = 'Google Maps could not be loaded dynamically!';
/** Statuses of the autocomplete that are an answer, not a failure. */
const ANSWERED = ['OK', 'NOT_FOUND', ZERO_RESULTS];

const toLatLng = ({ latitude, longitude }: GeoPoint) => ({ lat: latitude, lng: longitude });
const toPoint = (position: google.maps.LatLng): GeoPoint => ({ latitude: position.lat(), longitude: position.lng() });

function addScript(key: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${SCRIPT_URL}?${new URLSearchParams({ key, channel: 'app-vemo', libraries: 'places' })}`;
    script.addEventListener('load', () => resolve());
    script.addEventListener('error', () => {
      script.remove();
      crashReporter.captureNamedError('GoogleMapsScriptLoadError', LOAD_FAILED);
      reject(new Error(LOAD_FAILED));
    });
    document.head.append(script);
  });
}

function createMarker(map: google.maps.Map, spec: MapMarker, onTap: (id: string) => void): google.maps.Marker {
  const { id, title, zIndex, size, isTappable = false } = spec;
  const icon = spec.icon && {
    url: spec.icon,
    scaledSize: new google.maps.Size(size, size),
    anchor: new google.maps.Point(size / 2, spec.isCentered ? size / 2 : size),
    labelOrigin: new google.maps.Point(20, 13),
  };
  // Only markers that are not optimised are elements of their own, which the keyboard can reach.
  const options = { map, position: toLatLng(spec.point), title, zIndex, icon, clickable: isTappable, optimized: false };
  const marker = new google.maps.Marker(options);
  if (isTappable) marker.addListener('click', () => onTap(id));
  return marker;
}

async function createMap(element: HTMLElement, options: MapOptions): Promise<DrawnMap> {
  const map = new google.maps.Map(element, {
    center: toLatLng(options.center),
    zoom: options.zoom,
    backgroundColor: options.background,
    disableDefaultUI: true,
    clickableIcons: false,
  });
  map.addListener('click', () => options.onMapTap());
  map.addListener('dragend', () => options.onDragEnd());
  await new Promise((resolve) => google.maps.event.addListenerOnce(map, 'idle', resolve));

  const info = new google.maps.InfoWindow({ headerDisabled: true });
  let markers = new Map<string, google.maps.Marker>();

  return {
    setMarkers(specs) {
      markers.forEach((marker) => marker.setMap(null));
      markers = new Map(specs.map((spec) => [spec.id, createMarker(map, spec, options.onMarkerTap)]));
    },
    openInfo(markerId, content) {
      info.setContent(content);
      info.open({ map, anchor: markers.get(markerId) });
    },
    closeInfo: () => info.close(),
    fit(points) {
      const bounds = new google.maps.LatLngBounds();
      points.forEach((point) => bounds.extend(toLatLng(point)));
      map.fitBounds(bounds);
    },
    panTo: (point) => map.setCenter(toLatLng(point)),
    view() {
      // A map that has been idle once has its bounds.
      const bounds = map.getBounds() ?? new google.maps.LatLngBounds();
      const [center, ne, sw] = [map.getCenter() ?? bounds.getCenter(), bounds.getNorthEast(), bounds.getSouthWest()];
      return { center: toPoint(center), ne: toPoint(ne), sw: toPoint(sw), zoom: map.getZoom() ?? 0 };
    },
    destroy: () => google.maps.event.clearInstanceListeners(map),
  };
}

/** Rejects when the provider's script cannot be loaded. */
export async function loadHostedProvider(key: string): Promise<MapProvider> {
  await addScript(key);
  const autocomplete = new google.maps.places.AutocompleteService();
  const geocoder = new google.maps.Geocoder();

  return {
    createMap,

    suggest: (input) =>
      new Promise((resolve, reject) => {
        void autocomplete.getPlacePredictions({ input, componentRestrictions: { country: 'CH' } }, (found, status) => {
          if (!ANSWERED.includes(status)) return reject(new PlaceSearchError(status));
          resolve((found ?? []).map(({ place_id, description }) => ({ id: place_id, description })));
        });
      }),

    geocode: (place) =>
      new Promise((resolve, reject) => {
        const request = typeof place === 'string' ? { placeId: place } : { location: toLatLng(place) };
        void geocoder.geocode(request, (results, status) => {
          const [first] = results ?? [];
          if (!first) return reject(new PlaceSearchError(status));
          resolve({ point: toPoint(first.geometry.location), address: first.formatted_address });
        });
      }),
  };
}
