import { URLS } from '@app/core/environment/urls';
import type { Product } from '@app/product/product.model';
import { DEVICE } from '@common/device/device.selectors';
import { startApp, type TestApp } from '@testing/app';
import { render } from '@testing/render';
import { pricePerPortion } from './price-per-portion';
import { ProductTileComponent } from './product-tile.component';

const APPLE: Product = {
  code: '1',
  available: true,
  price: { value: 12, currencyIso: 'CHF', formattedValue: '12.00' },
};
const BUNDLE = { admBundle: true, admBundleCategoryCode: 'm_1' };

const PARTS = {
  price: 'app-price-overview',
  cart: 'app-add-to-cart',
  list: 'app-add-to-list',
  stars: 'app-rating-stars',
  notice: '.notice',
  chevron: 'ion-icon.corner',
  button: '.outlined',
};

let app: TestApp;

beforeEach(async () => {
  app = await startApp();
  app.patchState(DEVICE, { tabletMode: false });
});

it.each<[string, Partial<Product>, object, string]>([
  ['plain', {}, {}, 'price cart list stars'],
  ['sold out', { available: false }, {}, 'price list stars notice'],
  ['for stores only', { isRetailOnlyProduct: true }, {}, 'price list stars notice'],
  ['the butcher’s offer', { butcherHitPromotion: true, available: false }, {}, 'price list stars'],
  ['ordered and sold out', { available: false }, { listType: 'order-details', noRating: true }, 'list notice'],
  ['to be chosen', {}, { selectInsteadOfCart: true, noAddToList: true }, 'price stars button'],
  ['a range on offer', { ...BUNDLE, admPromotionType: 'bundle' }, {}, 'price list button'],
  ['a range on offer in a pane', { ...BUNDLE, admPromotionType: 'bundle' }, { inSplittedLayout: true }, 'list button'],
  ['another bundle', { ...BUNDLE, admPromotionType: 'megastore' }, { selectInsteadOfCart: true }, 'price chevron'],
])('follows a record that is reloaded as %s', (_, fields, inputs, expected) => {
  const { all, set } = render(ProductTileComponent, { product: APPLE, ...inputs });
  set({ product: { ...APPLE, ...fields } });
  const shown = Object.entries(PARTS).filter(([, selector]) => all(selector).length);
  expect(shown.map(([name]) => name).join(' ')).toBe(expected);
});

it.each<[string, Partial<Product>, boolean]>([
  ['.title', {}, true],
  ['app-product-shipping-costs-info button', {}, false],
  ['.notice', { available: false }, false],
  ['.notice', { available: false, productType: 'WINEFAIR' }, true],
  ['app-energy-class .arrow', { energyEfficiencyClass: 'A' }, true],
])('a tap on %s of %j reaches the host: %s', (selector, fields, reaches) => {
  const { all, fixture } = render(ProductTileComponent, { product: { ...APPLE, ...fields } });
  const host = vi.fn();
  (fixture.nativeElement as Element).addEventListener('click', host);
  expect(all(selector)).toHaveLength(1);
  all(selector)[0]?.click();
  expect(host).toHaveBeenCalledTimes(reaches ? 1 : 0);
});

it('shows no key for a reason that it has no text for', () => {
  const { all } = render(ProductTileComponent, { product: { code: '1', reasonNotAvailable: 'FLOOD' } });
  all('.notice')[0]?.click();
  expect(app.dialogs()[0]?.message).toBe('product.fallbackNotAvailable');
});

it('lets no script through in a wine’s notes', async () => {
  const tastingNotes = '<b>Dry</b><img src="x" onerror="alert(1)">';
  const { all, set } = render(ProductTileComponent, {
    product: { ...APPLE, wine: true, tastingNotes },
    isUvaliaSubshop: true,
  });
  await vi.dynamicImportSettled();
  set();
  expect(all('app-product-wine-additional-info b')).toHaveLength(1);
  expect(all('[onerror]')).toEqual([]);
});

it('takes the portrait of a wine’s expert from the web host', () => {
  const expertReview = { headline: 'Round', expertImage: { url: '/medias/expert.jpg' } };
  const product = { ...APPLE, wine: true, expertReview };
  const { all } = render(ProductTileComponent, { product, isUvaliaSubshop: true });
  const [portrait] = all('app-product-wine-additional-info img');
  expect(portrait?.getAttribute('src')).toBe(`${URLS.HOST}/medias/expert.jpg`);
});

it.each([
  ['6', '2.00'],
  ['0', undefined],
  ['some', undefined],
])('prices a box of "%s" portions at %s each', (boxPortions, price) => {
  expect(pricePerPortion({ ...APPLE, shopInShopType: 'FARMERS_MARKET', boxPortions })).toBe(price);
});
