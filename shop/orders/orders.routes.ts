import type { OrderListResponse } from '@app/orders/orders.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { ShopError } from '../core/errors';
import { filteredPage } from '../core/filtering';
import { say } from '../core/language';
import { field, languageOf } from '../core/request';
import { loadPdfKit } from '../documents/pdf';
import { historyFacets, historySorts } from './history-filter';
import { toOrder, toOrderDetails } from './order-record';
import { cancelOrder, purchasesOf, requireOrder, requirePurchase } from './orders';
import { isOnline } from './orders.model';
import { isOpen, progressOf } from './progress';

const TOO_LATE = say(
  'Diese Bestellung ist schon gepackt und kann nicht mehr storniert werden.',
  'Cette commande est déjà préparée et ne peut plus être annulée.',
  'Questo ordine è già stato preparato e non può più essere annullato.',
  'This order has already been packed and can no longer be cancelled.',
);

type OfOneOrder = { Params: { id: string } };

export function orderRoutes(rest: FastifyInstance): void {
  const { store } = rest;
  const customerIdOf = (request: FastifyRequest) => requireCustomer(request).account.customerId;
  const onlineOrdersOf = (request: FastifyRequest) => purchasesOf(store, customerIdOf(request)).filter(isOnline);

  rest.get('/orders', (request): OrderListResponse => {
    const language = languageOf(request);
    const withStores = field(request.query, 'includeOffline') === 'true';
    const all = withStores ? purchasesOf(store, customerIdOf(request)) : onlineOrdersOf(request);
    const { items, ...page } = filteredPage(all, historyFacets(store.now(), language), historySorts(language), request);
    return { orders: items.map((purchase) => toOrder(purchase, request)), ...page };
  });

  rest.get('/orders/', (request): OrderListResponse => {
    const oldestFirst = onlineOrdersOf(request).reverse();
    return { orders: oldestFirst.map((order) => toOrder(order, request)) };
  });

  rest.get('/orders/next-delivery', (request): OrderListResponse => {
    const open = onlineOrdersOf(request).filter((order) => isOpen(order, store.now()));
    open.sort((a, b) => a.slot.key.localeCompare(b.slot.key));
    return { orders: open.map((order) => toOrder(order, request)) };
  });

  rest.get<OfOneOrder>('/orders/:id', (request) => {
    const purchase = requirePurchase(store, customerIdOf(request), request.params.id);
    // The order's page offers documents, and the first of them should not wait for the library.
    void loadPdfKit();
    return toOrderDetails(purchase, request);
  });

  rest.post<OfOneOrder>('/orders/cancel/:id', (request) => {
    const order = requireOrder(store, customerIdOf(request), request.params.id);
    const progress = progressOf(order, store.now());
    // A second attempt succeeds too, since the answer to the first may have been lost.
    if (progress === 'received') cancelOrder(store, order);
    else if (progress !== 'canceled')
      throw new ShopError(409, 'OrderNotCancellableError', TOO_LATE[languageOf(request)]);
    return {};
  });
}
