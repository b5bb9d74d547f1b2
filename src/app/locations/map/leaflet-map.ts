import * as L from 'leaflet';
import type { GeoPoint } from '../locations.model';
import { type DrawnMap, type MapMarker, type MapOptions, OWN_TILE_ZOOMS } from './map.model';

const STANDARD_PIN = '/assets/illustrations/map_marker_standard.svg';
/** The licences of the map's data demand it. */
const ATTRIBUTION = '© OpenStreetMap contributors, GeoNames, swisstopo';
/** Tiles exist for the surroundings of Switzerland only. */
const OUTER_BOUNDS = L.latLngBounds([41, -3], [52.5, 20]);

const toLatLng = ({ latitude, longitude }: GeoPoint) => L.latLng(latitude, longitude);
const toPoint = ({ lat, lng }: L.LatLng): GeoPoint => ({ latitude: lat, longitude: lng });

function createMarker(spec: MapMarker, onTap: (id: string) => void): L.Marker {
  const { id, title, size, isTappable = false } = spec;
  const icon = L.icon({
    iconUrl: spec.icon ?? STANDARD_PIN,
    iconSize: [size, size],
    iconAnchor: [size / 2, spec.isCentered ? size / 2 : size],
  });
  const options = { icon, alt: title, zIndexOffset: spec.zIndex, interactive: isTappable, keyboard: isTappable };
  return L.marker(toLatLng(spec.point), options)
    .on('click', () => onTap(id))
    .on('keydown', ({ originalEvent }) => {
      // Leaflet makes a marker a button, but raises no click for the keys of one.
      if (!['Enter', ' '].includes(originalEvent.key)) return;
      originalEvent.preventDefault();
      onTap(id);
    });
}

/**
 * A page that is entering or covered measures nothing, and fitting a map of no size jumps to the largest zoom. So only
 * real sizes are passed on, and the promise waits for the first.
 */
function followSize(map: L.Map, element: HTMLElement): Promise<void> {
  return new Promise((resolve) => {
    const observer = new ResizeObserver(() => {
      if (!element.clientWidth || !element.clientHeight) return;
      map.invalidateSize();
      resolve();
    });
    observer.observe(element);
    map.on('unload', () => observer.disconnect());
  });
}

export async function createLeafletMap(element: HTMLElement, options: MapOptions, tileUrl: string): Promise<DrawnMap> {
  element.style.background = options.background;
  const map = L.map(element, {
    center: toLatLng(options.center),
    zoom: options.zoom,
    minZoom: OWN_TILE_ZOOMS.min + 0.5,
    maxZoom: OWN_TILE_ZOOMS.max + 1,
    zoomSnap: 0.25,
    maxBounds: OUTER_BOUNDS,
    zoomControl: false,
    // Its own watch on the window would also take over the empty size of a covered page.
    trackResize: false,
    closePopupOnClick: false,
  });
  map.attributionControl.setPrefix(false);
  map.on('click', () => options.onMapTap()).on('dragend', () => options.onDragEnd());
  await followSize(map, element);

  const ground = L.tileLayer(tileUrl, { maxNativeZoom: OWN_TILE_ZOOMS.max, attribution: ATTRIBUTION });
  const info = L.popup({ closeButton: false, offset: [0, -32], maxWidth: 400, autoPanPadding: [12, 12] });
  let markers = new Map<string, L.Marker>();

  return {
    setMarkers(specs) {
      markers.forEach((marker) => marker.remove());
      markers = new Map(specs.map((spec) => [spec.id, createMarker(spec, options.onMarkerTap).addTo(map)]));
      // Only with the first markers, so that no tiles are fetched for the view before the first fit.
      ground.addTo(map);
    },
    openInfo(markerId, content) {
      const marker = markers.get(markerId);
      if (marker) info.close().setLatLng(marker.getLatLng()).setContent(content).openOn(map);
    },
    closeInfo: () => void info.close(),
    fit(points) {
      // More room at the top, because a pin stands above its point.
      const padding: L.FitBoundsOptions = { paddingTopLeft: [32, 56], paddingBottomRight: [32, 32] };
      map.fitBounds(L.latLngBounds(points.map(toLatLng)), { ...padding, animate: false });
    },
    panTo: (point) => void map.panTo(toLatLng(point), { animate: false }),
    view() {
      const bounds = map.getBounds();
      const [center, ne, sw] = [map.getCenter(), bounds.getNorthEast(), bounds.getSouthWest()];
      return { center: toPoint(center), ne: toPoint(ne), sw: toPoint(sw), zoom: map.getZoom() };
    },
    destroy: () => void map.remove(),
  };
}
