import {
  type CartDeleteRequestBody,
  type CartFastResponse,
  type CartIssue,
  type CartResponse,
  CartSortType,
  type CartSubTotalResponse,
  type CartUpdateRequestBody,
} from '@app/cart/cart.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { requireArticle } from '../catalogue/catalogue';
import { toPrice } from '../catalogue/pricing';
import { notFound } from '../core/errors';
import { field, languageOf, queryChoice } from '../core/request';
import { requireOrder } from '../orders/orders';
import {
  cartOfCaller,
  chooseAddress,
  chooseSlot,
  type Correction,
  dropWhatTheAppCannotSell,
  fitToStock,
  putIntoCart,
  requireAddress,
} from './cart-changes';
import { toCart, toIssue } from './cart-record';
import { lineOf, removeLines } from './carts';
import { CheckoutError } from './checkout-page';
import { MESSAGES } from './messages';
import { toOrderConfirmation } from './order-confirmation';
import { priceCart } from './priced-cart';
import { deliveryDatesFor } from './slots';
import { validate } from './standing-errors';

type WithId = { Params: { id: string } };

const listOf = (items: object) => ({
  schema: { body: { type: 'object', required: ['products'], properties: { products: { type: 'array', items } } } },
});
const CODES = listOf({ type: 'string' });
const ITEMS = listOf({
  type: 'object',
  required: ['productId', 'quantity'],
  properties: { productId: { type: 'string' }, quantity: { type: 'integer', minimum: 0 } },
});

export function cartRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get('/cart', (request) => {
    dropWhatTheAppCannotSell(request);
    return wholeCart(request);
  });

  rest.get('/cart/subtotal', (request): CartSubTotalResponse => {
    const { bill, lines } = priceCart(store, requireCustomer(request));
    return { subTotal: toPrice(bill.goods), isEmptyCart: !lines.length, issues: [] };
  });

  const setQuantities = (request: FastifyRequest<{ Body: CartUpdateRequestBody }>) => {
    const { products } = request.body;
    const codes = products.map(({ productId }) => productId);
    return quantitiesOf(codes, putIntoCart(request, products), request);
  };
  rest.post('/cart/fast-add', ITEMS, setQuantities);
  rest.put('/cart/fast-update', ITEMS, setQuantities);

  rest.put<{ Body: CartDeleteRequestBody }>('/cart/fast-delete', CODES, (request) =>
    remove(request.body.products, request),
  );

  rest.delete('/cart/fast-delete-unavailable', (request) => {
    const { lines } = priceCart(store, requireCustomer(request));
    const codes = lines.filter(({ isAvailable }) => !isAvailable).map(({ code }) => code);
    return remove(codes, request);
  });

  rest.delete('/cart/fast-delete-all', (request) => {
    const codes = cartOfCaller(request).lines.map(({ code }) => code);
    return remove(codes, request);
  });

  for (const [verb, sendAsGift] of Object.entries({ add: true, remove: false })) {
    rest.put<WithId>(`/cart/send-as-gift/:id/${verb}`, (request) => {
      const line = lineOf(cartOfCaller(request), request.params.id);
      if (!line || !requireArticle(store, line.code).gift) throw notFound('The cart holds no such gift.');
      line.sendAsGift = sendAsGift;
      return wholeCart(request);
    });
  }

  rest.get('/cart/delivery-dates', (request) => deliveryDatesFor(store, requireAddress(request), languageOf(request)));

  rest.put<WithId>('/cart/delivery-dates/set/:id', (request) => {
    chooseSlot(request, request.params.id);
    return wholeCart(request);
  });

  rest.put<WithId>('/cart/delivery-address/set/:id', (request) => {
    chooseAddress(request, request.params.id);
    return wholeCart(request);
  });

  rest.get<WithId>('/checkout/order-confirmation/:id', (request) => {
    const { account } = requireCustomer(request);
    return toOrderConfirmation(requireOrder(store, account.customerId, request.params.id), account, request);
  });
}

/** Validates fully whether or not that was asked for: it costs nothing here. */
function wholeCart(request: FastifyRequest): CartResponse {
  const { store } = request.server;
  const sort = queryChoice(request, 'sort', CartSortType);
  const corrections = fitToStock(store, cartOfCaller(request));
  const cart = priceCart(store, requireCustomer(request));
  return {
    cart: toCart(cart, sort, request),
    sort,
    ...validate(store, cart, languageOf(request)),
    issues: [...checkoutIssues(request), ...corrections.map((correction) => toIssue(correction, request))],
  };
}

function checkoutIssues(request: FastifyRequest): CartIssue[] {
  const code = field(request.query, 'errorTypeFromCheckout');
  if (!code) return [];
  const message = code === CheckoutError.CartChanged ? MESSAGES.cartChanged : MESSAGES.paymentFailed;
  return [{ code, message: message[languageOf(request)] }];
}

function remove(codes: string[], request: FastifyRequest): CartFastResponse {
  removeLines(cartOfCaller(request), codes);
  return quantitiesOf(codes, [], request);
}

function quantitiesOf(codes: string[], corrections: Correction[], request: FastifyRequest): CartFastResponse {
  const cart = cartOfCaller(request);
  return {
    quantityModifications: codes.map((code) => ({
      productCode: code,
      quantityInCart: lineOf(cart, code)?.quantity ?? 0,
    })),
    issues: corrections.map((correction) => toIssue(correction, request)),
  };
}
