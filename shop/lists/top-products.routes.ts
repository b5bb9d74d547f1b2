import { ProductsSortOrder } from '@app/product/product.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { findArticle } from '../catalogue/catalogue';
import { productPage } from '../catalogue/listing';
import { GIVEAWAY } from '../cart/priced-cart';
import { field } from '../core/request';
import { purchasesOf } from '../orders/orders';
import { progressOf } from '../orders/progress';

/** The app asks for no second page. */
const MOST_PRODUCTS = 100;

export function topProductRoutes(rest: FastifyInstance): void {
  for (const url of ['/products/listing/myproducts', '/products/listing/myproducts/']) rest.get(url, topProducts);
}

function topProducts(request: FastifyRequest) {
  const { store } = request.server;
  const { customerId } = requireCustomer(request).account;
  const kept = purchasesOf(store, customerId).filter((purchase) => progressOf(purchase, store.now()) !== 'canceled');
  const lines = kept.flatMap((purchase) => purchase.lines).filter(({ code }) => code !== GIVEAWAY.code);

  const bought = new Map<string, number>();
  for (const { code, quantity } of lines) bought.set(code, (bought.get(code) ?? 0) + quantity);
  const mostBought = [...bought].sort(([, a], [, b]) => b - a).slice(0, MOST_PRODUCTS);
  const articles = mostBought.flatMap(([code]) => findArticle(store, code) ?? []);

  const page = productPage(articles, request, MOST_PRODUCTS);
  const sort = Object.values(ProductsSortOrder).find((known) => known === field(request.query, 'sort'));
  return { ...page, pagination: { ...page.pagination, sort } };
}
