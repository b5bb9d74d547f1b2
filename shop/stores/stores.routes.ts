import {
  type LocationFavoritesResponse,
  type LocationSearchResponse,
  type StoreLocation,
  TOO_MANY_FAVORITES,
} from '@app/locations/locations.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer, sessionOf } from '../auth/sessions';
import { deliveryAddressOf } from '../cart/carts';
import { findArticle } from '../catalogue/catalogue';
import { badRequest, ShopError } from '../core/errors';
import { say } from '../core/language';
import { pageOf } from '../core/paging';
import { field, languageOf, originOf } from '../core/request';
import { findBranch, requireBranch } from './branches';
import { hoursToday, specialDaysOf, weekOf } from './opening-hours';
import { clustersOf, filterClusters } from './services';
import { stockOf } from './stock';
import { frontPath, logoPath } from './store-pictures';
import { chosenServices, searchBranches } from './store-search';
import type { Branch } from './stores.model';

type OfStore = { Params: { vstId: string } };

const MOST_FAVORITES = 3;
const LIMIT_REACHED = say(
  'Du hast schon drei Lieblingsfilialen.',
  'Vous avez déjà trois magasins favoris.',
  'Hai già tre negozi preferiti.',
  'You already have three favourite stores.',
);

function favoriteIdsOf(request: FastifyRequest): string[] {
  const customerId = sessionOf(request)?.customerId;
  return (customerId && request.server.store.favoriteStores.get(customerId)) || [];
}

function toLocation(branch: Branch, request: FastifyRequest): StoreLocation {
  const { format, ...record } = branch;
  return {
    ...record,
    isFavorite: favoriteIdsOf(request).includes(branch.vstId),
    isMegastore: format === 'megastore',
    logoUrl: logoPath(format),
    currentOpeningHours: hoursToday(branch, request.server.store.now(), languageOf(request)),
  };
}

/** A pick-up store that is a favourite anyway is listed once, as that. */
function favoritesAnswer(request: FastifyRequest): LocationFavoritesResponse {
  const pickupId = deliveryAddressOf(request.server.store, requireCustomer(request))?.vstId;
  const ids = favoriteIdsOf(request);
  const listed = pickupId && !ids.includes(pickupId) ? [pickupId, ...ids] : ids;
  const locations = listed
    .flatMap((vstId) => findBranch(vstId) ?? [])
    .map((branch) => ({ ...toLocation(branch, request), isSelectedAsDeliveryAddress: branch.vstId === pickupId }));
  return { locations };
}

function keepFavorites(request: FastifyRequest, vstIds: string[]): LocationFavoritesResponse {
  const { customerId } = requireCustomer(request).account;
  if (vstIds.length > MOST_FAVORITES) throw new ShopError(400, TOO_MANY_FAVORITES, LIMIT_REACHED[languageOf(request)]);
  request.server.store.favoriteStores.set(customerId, vstIds);
  return favoritesAnswer(request);
}

export function storeRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get('/locations/searchAroundCoordinates', (request): LocationSearchResponse => {
    const { items, pagination } = pageOf(searchBranches(request), request);
    const productCode = field(request.query, 'availabilityProductId');
    const locations = items.map(({ branch, distance }) => ({
      ...toLocation(branch, request),
      distance,
      productIsAvailable: productCode ? stockOf(branch.vstId, productCode) > 0 : undefined,
    }));
    return { locations, pagination, serviceClusters: filterClusters(chosenServices(request), languageOf(request)) };
  });

  rest.get<OfStore>('/locations/detail/:vstId', (request): StoreLocation => {
    const branch = requireBranch(request.params.vstId);
    const language = languageOf(request);
    // The photographer has not been to every store yet.
    const hasPicture = !branch.vstId.endsWith('9');
    return {
      ...toLocation(branch, request),
      openingHoursOfTheWeek: weekOf(branch, store.now(), language),
      specialOpeningHours: specialDaysOf(branch, store.now(), language),
      serviceClusters: clustersOf(branch, language),
      storeImages: hasPicture ? [{ url: originOf(request) + frontPath(branch.format) }] : [],
    };
  });

  rest.post<OfStore & { Body?: { products?: unknown } }>('/locations/:vstId/product-availability', (request) => {
    const { vstId } = requireBranch(request.params.vstId);
    const codes = request.body?.products;
    if (!Array.isArray(codes)) throw badRequest('"products" must be a list of product codes.');
    const quantityOf = (code: string) => (findArticle(store, code) ? stockOf(vstId, code) : 0);
    return { products: codes.map(String).map((code) => ({ code, quantity: quantityOf(code) })) };
  });

  rest.get('/account/locations/favorites', favoritesAnswer);

  rest.post<OfStore>('/account/locations/favorites/:vstId', (request) => {
    const { vstId } = requireBranch(request.params.vstId);
    return keepFavorites(request, [...new Set([...favoriteIdsOf(request), vstId])]);
  });

  rest.delete<OfStore>('/account/locations/favorites/:vstId', (request) => {
    const others = favoriteIdsOf(request).filter((vstId) => vstId !== request.params.vstId);
    return keepFavorites(request, others);
  });
}
