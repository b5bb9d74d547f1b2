import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { PriceOverviewComponent } from './price-overview.component';

const francs = (value: number) => ({ value, currencyIso: 'CHF', formattedValue: value.toFixed(2) });
const PLAIN = { price: francs(4), basePrice: francs(0.8), baseCapacity: 100, basePriceUnit: 'g' };
const POINTS = { type: 'ZELVOPOINTSBONUS', amount: 50 };
const BEFORE = 'app.product.promotion.list.percent';

it.each([
  ['a plain price', {}, 'label', '4.00', '0.80 / 100g'],
  ['a free product', { price: francs(0) }, 'label yellow', '0.00', '0.80 / 100g'],
  ['a reduced price', { originalPrice: francs(5) }, 'label yellow', `4.00 ${BEFORE}`, '0.80 / 100g'],
  ['points', { zelvopointsPromotion: POINTS }, 'label blue', '4.00', '0.80 / 100g'],
  [
    'points on a reduced price',
    { zelvopointsPromotion: POINTS, originalPrice: francs(5) },
    'label yellow',
    '4.00',
    '0.80 / 100g',
  ],
  [
    'a bundle',
    { isBundleProduct: true, originalPrice: francs(5), basePrice: francs(0) },
    'label yellow',
    'app.product.bundle.priceText',
    undefined,
  ],
  ['the butcher’s offer', { isButcherHitPromotion: true }, 'label yellow', '0.80', 'app.product.perLabel 100g'],
  ['a cart entry without its promotion', { isCartPrice: true, promotionDeniedText: 'No' }, 'label', '4.00*', undefined],
])('turns into the label of %s', async (_, changed, look, body, unitLine) => {
  await startApp();
  const { all, set } = render(PriceOverviewComponent, PLAIN);
  set(changed);
  expect(all('.label')[0]?.className).toBe(look);
  expect(all('.body')[0]?.textContent.trim()).toBe(body);
  expect(all('.unit')[0]?.textContent).toBe(unitLine);
});
