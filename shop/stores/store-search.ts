import type { GeoPoint } from '@app/locations/locations.model';
import type { FastifyRequest } from 'fastify';
import { field, queryDecimal } from '../core/request';
import { BRANCHES, kilometresBetween } from './branches';
import { isOpen } from './opening-hours';
import { offersAll } from './services';
import { stockOf } from './stock';
import type { Branch } from './stores.model';

/** Without a map region, a search reaches this far. It finds a store from the remotest valley. */
const REACH_KM = 50;

export const chosenServices = ({ query }: FastifyRequest) =>
  field(query, 'serviceId')?.split(',').filter(Boolean) ?? [];

function areaOf(request: FastifyRequest, centre: GeoPoint): (point: GeoPoint) => boolean {
  if (field(request.query, 'neLat') === undefined) return (point) => kilometresBetween(centre, point) <= REACH_KM;
  const [south, north] = [queryDecimal(request, 'swLat'), queryDecimal(request, 'neLat')];
  const [west, east] = [queryDecimal(request, 'swLng'), queryDecimal(request, 'neLng')];
  return ({ latitude, longitude }) => south <= latitude && latitude <= north && west <= longitude && longitude <= east;
}

/** The stores that a search asks for, the nearest first. */
export function searchBranches(request: FastifyRequest): { branch: Branch; distance: number }[] {
  const centre = { latitude: queryDecimal(request, 'latitude'), longitude: queryDecimal(request, 'longitude') };
  const isInArea = areaOf(request, centre);
  const asks = (name: string) => field(request.query, name) === 'true';
  const productCode = asks('onlyWithAvailableProductId') ? field(request.query, 'availabilityProductId') : undefined;

  return BRANCHES.filter(({ geoPoint }) => isInArea(geoPoint))
    .filter((branch) => !asks('onlyPickupPossible') || branch.isPickupPossible)
    .filter((branch) => !asks('onlyOpen') || isOpen(branch, request.server.store.now()))
    .filter((branch) => !productCode || stockOf(branch.vstId, productCode) > 0)
    .filter((branch) => offersAll(branch, chosenServices(request)))
    .map((branch) => ({ branch, distance: kilometresBetween(centre, branch.geoPoint) }))
    .sort((one, other) => one.distance - other.distance);
}
