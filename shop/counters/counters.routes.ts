/*
 * Registers a PUT route for each change at each counter and answers with the counter's new record.
 * A request brings the configuration it starts from. That is fitted, changed and fitted again,
 * then stored as the caller's last choice and, if the product is in the cart, on its line too.
 */
import type { CounterData } from '@app/product/counter.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { putIntoCart } from '../cart/cart-changes';
import { requireArticle } from '../catalogue/catalogue';
import { badRequest, notFound } from '../core/errors';
import { wholeNumber } from '../core/request';
import { choicesOf, counterOf, COUNTERS, lineOfCaller, toCounterData } from './counters';
import type { ChangeRequest, Counter, Wish } from './counters.model';

interface OfOneChange {
  Params: { code: string; value?: string };
  Body: { config: Wish & { quantity: number } };
}

/**
 * Only the quantity is described here; the other fields reach `fit` as sent, which is why they are
 * typed as a `Wish`.
 */
const CONFIG = { type: 'object', required: ['quantity'], properties: { quantity: { type: 'integer', minimum: 1 } } };
const RECORD = { schema: { body: { type: 'object', required: ['config'], properties: { config: CONFIG } } } };

/**
 * Zero is allowed here, unlike in the body, since it means removal from the cart.
 */
const changeQuantity = ({ value = '' }: ChangeRequest): Wish => ({ quantity: wholeNumber(value, 'quantity') });

export function counterRoutes(rest: FastifyInstance): void {
  for (const counter of Object.values(COUNTERS)) {
    for (const [path, change] of Object.entries({ 'quantity/:value': changeQuantity, ...counter.changes })) {
      const url = `/products/:code/${counter.segment}/${path}`;
      rest.put<OfOneChange>(url, RECORD, (request) => applyChange(counter, change, request));
    }
  }
}

function applyChange(
  counter: Counter,
  change: Counter['changes'][string],
  request: FastifyRequest<OfOneChange>,
): CounterData {
  const { params, body } = request;
  const article = requireArticle(request.server.store, params.code);
  // Without this, a cheese could be configured under the butcher's path.
  if (counterOf(article) !== counter) throw notFound('This counter does not sell the product.');
  const allowed = (quantity: number) => {
    if (quantity > counter.maxQuantity(article)) throw badRequest('The counter does not prepare so many.');
    return quantity;
  };

  // Fitted before the change, so that `change` can rely on complete lists and a permitted
  // quantity.
  const before = counter.fit(article, body.config, allowed(body.config.quantity));
  // The change comes last in the spread and wins; fields it does not return keep their fitted
  // values.
  const wish = { ...before, ...change({ article, config: before, value: params.value, body }) };
  // Checked again, because the change may have raised the quantity: 12 sent and 13 in the path is
  // refused, not cut to 12.
  const quantity = allowed(Number(wish.quantity));
  // A quantity of 0 takes the product out of the cart, and the counter starts again with one portion.
  const config = counter.fit(article, wish, quantity || 1);

  if (lineOfCaller(request, article.code)) {
    putIntoCart(request, [{ productId: article.code, quantity, [counter.configField]: config }]);
  }
  // Kept without a cart line as well, so that `counterFields` can start from it later.
  choicesOf(request).set(article.code, config);
  return toCounterData(counter, article, config, request);
}
