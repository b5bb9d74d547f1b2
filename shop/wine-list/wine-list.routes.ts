import {
  createEmptyItem,
  isTasted,
  LONGEST_WINE_NOTE,
  type Tasting,
  type WinelistItem,
} from '@app/lists/wine-list/wine-list.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { requireArticle } from '../catalogue/catalogue';
import { notFound } from '../core/errors';

type OfOneWine = { Params: { code: string } };

const TASTING = {
  type: 'object',
  properties: {
    note: { type: ['string', 'null'], maxLength: LONGEST_WINE_NOTE, default: null },
    rating: { type: ['integer', 'null'], minimum: 0, maximum: 5, default: null },
  },
};

export function wineListRoutes(rest: FastifyInstance): void {
  rest.get('/winelist', (request) => ({ products: [...winesOf(request).values()] }));

  rest.post<OfOneWine>('/winelist/in_my_cellar/:code/add', (request) => change(request, { inMyCellar: true }));

  rest.delete<OfOneWine>('/winelist/in_my_cellar/:code/delete', (request) => change(request, { inMyCellar: false }));

  rest.post<OfOneWine & { Body: Tasting }>(
    '/winelist/tasted/:code/change',
    { schema: { body: TASTING } },
    (request) => {
      const { note, rating } = request.body;
      return change(request, { note, rating, tasted: isTasted(request.body) });
    },
  );

  rest.delete<OfOneWine>('/winelist/tasted/:code/delete', (request) =>
    change(request, { note: null, rating: null, tasted: false }),
  );
}

function winesOf(request: FastifyRequest): Map<string, WinelistItem> {
  const { wineLists } = request.server.store;
  const { customerId } = requireCustomer(request).account;
  const wines = wineLists.get(customerId) ?? new Map<string, WinelistItem>();
  wineLists.set(customerId, wines);
  return wines;
}

function change(request: FastifyRequest<OfOneWine>, fields: Partial<WinelistItem>): WinelistItem {
  const wines = winesOf(request);
  const { code, wine } = requireArticle(request.server.store, request.params.code);
  if (!wine) throw notFound('There is no such wine.');
  const item = { ...(wines.get(code) ?? createEmptyItem(code)), ...fields };
  wines.set(code, item);
  return item;
}
