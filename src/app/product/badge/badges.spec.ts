import type { Product, WineRatingBadge } from '../product.model';
import { badgesOf } from './badges';
import { ProductBadgeType } from './product-badge.model';

const badges = (fields: Partial<Product>, kinds: ProductBadgeType[] = Object.values(ProductBadgeType)) =>
  badgesOf({ code: '1', ...fields }, kinds, (key) => key);

it('gives the wine medals to wines only', () => {
  const distinctions = { uvaliaClubOfferBadge: true, wineSelectionBadge: 'Uvalia', productType: 'WINEFAIR' } as const;
  expect(badges(distinctions)).toEqual([]);
  expect(badges({ ...distinctions, wine: true })).toHaveLength(3);
});

it('shows the last listed of the promotions that share a place', () => {
  const fields = { weekPromotion: true, blackFridayPromotion: true, onlyOnlinePromotion: true };
  const shown = badges(fields, ['black_friday', 'week', 'weekend', 'only_online_promotion']);
  expect(shown.map(({ top }) => top)).toEqual(['app.product.badge.week', 'app.product.badge.onlyOnline']);
});

it.each<[WineRatingBadge, object]>([
  [{ type: 'STARTEXT', valueText: '7' }, { symbols: { kind: 'star', count: 5 } }],
  [{ type: 'STARTEXT', valueText: '2.5' }, { symbols: { count: 2 } }],
  [{ type: 'STARTEXT' }, { symbols: { count: 0 } }],
  [{ type: 'GLASTEXT', valueText: '5' }, { symbols: { kind: 'glass', count: 3 } }],
  [{ type: 'GOLDTEXT', typeText: 'Expovina', valueText: 'Gold' }, { top: 'Expovina' }],
  [{ type: 'GOLDTEXT', typeText: 'Mondial', valueText: 'Gold' }, { top: 'Gold' }],
])('draws the rating %j', (wineRatingBadge, drawn) => {
  expect(badges({ wineRatingBadge })[0]).toMatchObject(drawn);
});
