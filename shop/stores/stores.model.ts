import type { GeoPoint } from '@app/locations/locations.model';

/** From the largest to the smallest. It decides opening hours, services and how much of the range is in stock. */
export type Format = 'megastore' | 'supermarket' | 'station' | 'village';

/** One of the retailer's stores; `Store` is already the name of the shop's memory. */
export interface Branch {
  vstId: string;
  name: string;
  format: Format;
  /** `id` is what a cart's delivery address is set to for a pick-up. */
  address: { id: string; line1: string; line2: string; postalCode: string; town: string; phone: string };
  geoPoint: GeoPoint;
  isPickupPossible: boolean;
}
