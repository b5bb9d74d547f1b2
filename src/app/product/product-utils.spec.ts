import { canBeOrdered, ProductUtils } from './product-utils';
import type { Product } from './product.model';

const SOLD_OUT = 'product.temporaryNotAvailable.out_of_stock';
const ONLINE = 'product.temporaryNotAvailable.online';
const GONE = 'product.noLongerInAssortment';
const FALLBACK = 'product.fallbackNotAvailable';

describe.each<[string, Partial<Product>, string, string]>([
  ['available, whatever else it says', { available: true, legacy: true, purchasable: false }, '', ''],
  ['the butcher’s offer', { butcherHitPromotion: true }, '', ''],
  ['without a reason', { reasonNotAvailable: 'NONE' }, ONLINE, FALLBACK],
  [
    'sold out',
    { reasonNotAvailable: 'OUT_OF_STOCK', regionalProduct: true },
    SOLD_OUT,
    'product.availability.tooltip.reason.out_of_stock',
  ],
  ['discontinued', { purchasable: false, reasonNotAvailable: 'NONE' }, GONE, FALLBACK],
  [
    'for stores only',
    { available: true, isRetailOnlyProduct: true },
    'offline.product.info.list',
    'offline.product.info.description',
  ],
  ['of a past wine fair', { available: true, isRetailOnlyProduct: true, productType: 'WINEFAIR' }, GONE, GONE],
  ['catering on the wrong day', { catering: true, unavailabeForDate: true }, ONLINE, 'catering.unavailable.for.date'],
  ['no catering on the wrong day', { unavailabeForDate: true }, ONLINE, FALLBACK],
])('a product that is %s', (_, fields, short, detailed) => {
  const product = { code: '1', ...fields };

  it('has its reasons', () => {
    expect(ProductUtils.GET_REASON_UNAVAILABLE_TEXT_TILE(product)).toBe(short);
    expect(ProductUtils.GET_REASON_UNAVAILABLE_TEXT_DETAIL(product)).toBe(detailed);
  });

  if (short) it('cannot be ordered', () => expect(canBeOrdered(product)).toBe(false));
});

it('gives cart items their products and drops those that have none', () => {
  const items = [{ productId: 'gone' }, { productId: '1' }];
  const product = { code: '1' };
  expect(ProductUtils.TRANSFORM_CART_UPDATE_ITEMS(items, [product])).toEqual([{ productId: '1', product }]);
  expect(ProductUtils.TRANSFORM_CART_UPDATE_ITEMS(items, [])).toBeNull();
});
