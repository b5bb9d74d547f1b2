/*
 * Runs the counters through real requests against a freshly opened shop. The tables check single
 * changes: the resulting configuration, the price by weight and the refusals. The later tests sign
 * a customer in and check that cart line and configuration follow each other, that lost individual
 * portions are reported, and that a claimed total does not set the price.
 */
import type { CartFastResponse, CartResponse } from '@app/cart/cart.model';
import type { BeefCornerData } from '@app/product/counter.model';
import type { Product } from '@app/product/product.model';
import type { FastifyInstance, InjectOptions } from 'fastify';
import { REST_BASE } from '../core/rest';
import { headersOf, shopLogin } from '../forms/forms.testing';
import { openShop } from '../testing';

/**
 * The weights differ and the marinades agree, so a case shows both what is reset and what carries
 * over to a new number of portions.
 */
const INDIVIDUAL = { quantity: 2, weightPerQuantity: [200, 300], marinadePerQuantity: ['garlic', 'garlic'] };

/**
 * Binds the calls to one set of headers; without any, the caller is a guest with no cart line.
 */
function caller(shop: FastifyInstance, headers: Record<string, string> = {}) {
  const call = (method: InjectOptions['method'], path: string, payload?: object) =>
    shop.inject({ method, url: REST_BASE + path, payload, headers });
  return {
    // `more` goes beside `config` in the body, where the changes to individual portions look for
    // their new lists.
    change: (path: string, config: object, more = {}) => call('PUT', `/products/${path}`, { config, ...more }),
    put: (quantity: number, more = {}) =>
      call('POST', '/cart/fast-add', { products: [{ productId: '1601', quantity, ...more }] }),
    config: async () => (await call('GET', '/products/1601')).json<Product>().beefCornerData?.config,
    // Undefined once the cart has no category left, which the removal below relies on.
    entry: async () => (await call('GET', '/cart?sort=Category')).json<CartResponse>().cart.categories[0]?.entries[0],
  };
}

// Prices follow the total weight: 500 cost 59.50, so 400 cost 47.60. For 175 that makes 20.825,
// which is expected as 20.85. A change of thickness or cut resets the differing weights to 200
// each.
it.each([
  ['1601/beefcorner/quantity/2', INDIVIDUAL, '59.50', INDIVIDUAL],
  ['1601/beefcorner/quantity/3', INDIVIDUAL, '71.40', { weightPerQuantity: [200, 200, 200], marinade: 'garlic' }],
  ['1601/beefcorner/thickness/0', INDIVIDUAL, '47.60', { thicknessPerQuantity: [10, 10], averageThickness: 10 }],
  ['1601/beefcorner/cut/false', INDIVIDUAL, '47.60', { whole: true, marinade: 'garlic' }],
  ['1601/beefcorner/weight/decrease', { quantity: 1 }, '20.85', { totalWeight: 175 }],
  ['1611/cheesecorner/whole/true', { quantity: 6 }, '80.00', { quantity: 1, totalWeight: 2500 }],
  ['1621/fishcorner/size/big', { quantity: 2 }, '25.20', { size: 'RATHER_LARGE', totalWeight: 900 }],
  ['1623/fishcorner/quantity/3', { quantity: 1 }, '11.25', { totalWeight: 750 }],
])('works out %s', async (path, sent, price, config) => {
  const data = (await caller((await openShop()).shop).change(path, sent)).json<BeefCornerData>();
  expect(data.config).toMatchObject(config);
  expect(data.calculatedPrice).toBe(`CHF\u00a0${price}`);
});

// Just past the limits: 13 portions where 12 are allowed, and position 9 in a list that ends at 8.
// The lists of weights fail for being too short for two portions, or for holding a text that is
// not on offer.
it.each([
  ['1601/beefcorner/quantity/13', {}, 400],
  ['1601/beefcorner/thickness/9', {}, 400],
  ['1601/beefcorner/marinade/constructor', {}, 400],
  ['1601/beefcorner/individual-weight', { newWeightPerQuantity: [200] }, 400],
  ['1601/beefcorner/individual-weight', { newWeightPerQuantity: [200, '1'] }, 400],
  ['1611/beefcorner/quantity/2', {}, 404],
])('refuses %s with %j', async (path, more, status) => {
  expect((await caller((await openShop()).shop).change(path, INDIVIDUAL, more)).statusCode).toBe(status);
});

it('keeps the cart’s line and the configuration in step, for this customer only', async () => {
  const { shop } = await openShop();
  const anna = caller(shop, headersOf(await shopLogin(shop, 'anna')));
  await anna.put(1);
  await anna.change('1601/beefcorner/quantity/2', INDIVIDUAL);
  expect(await anna.entry()).toMatchObject({ quantity: 2, totalPrice: { value: 59.5 } });
  // The guest still sees the usual single portion, untouched by what anna has chosen.
  expect(await caller(shop).config()).toMatchObject({ quantity: 1, marinade: 'none' });

  await anna.put(99);
  // The cart caps 99 at 12 portions of the usual 200, hence 2400, and the shared marinade spreads
  // to all of them.
  expect(await anna.config()).toMatchObject({ quantity: 12, totalWeight: 2400, marinade: 'garlic' });

  await anna.change('1601/beefcorner/quantity/0', INDIVIDUAL);
  expect(await anna.entry()).toBeUndefined();
});

// A warning is due only when differing portions are lost to a new quantity. Equal portions carry
// over, an unchanged quantity loses nothing, and 0 leaves no line to configure.
it.each([
  [{ weightPerQuantity: [200, 300] }, 3, ['portionsReset']],
  [{ marinadePerQuantity: ['garlic', 'pepper'] }, 1, ['portionsReset']],
  [{ weightPerQuantity: [300, 300] }, 3, []],
  [{ weightPerQuantity: [200, 300] }, 2, []],
  [{ weightPerQuantity: [200, 300] }, 0, []],
])('of two portions with %j, it warns whoever makes them %i: %j', async (config, quantity, codes) => {
  const { shop } = await openShop();
  const anna = caller(shop, headersOf(await shopLogin(shop, 'anna')));
  await anna.put(2, { beefCornerConfig: { quantity: 2, ...config } });
  const { issues } = (await anna.put(quantity)).json<CartFastResponse>();
  // Expects an empty list where nothing was lost; a reply without `issues` would fail.
  expect(issues?.map(({ code }) => code)).toEqual(codes);
});

it('prices a configuration from a former order by its portions, not by the total that it claims', async () => {
  const { shop } = await openShop();
  const anna = caller(shop, headersOf(await shopLogin(shop, 'anna')));
  // The portions weigh 500 together, so a price based on the claimed total of 1 would be far below
  // 59.50.
  await anna.put(2, { beefCornerConfig: { ...INDIVIDUAL, totalWeight: 1 } });
  expect((await anna.entry())?.totalPrice?.value).toBe(59.5);
});
