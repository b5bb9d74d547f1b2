import { ProductBadgeType } from '@app/product/badge/product-badge.model';

const { BLACK_FRIDAY, GRADUAL_PROMOTION, WEEK, WEEKEND, BUTCHER_HIT, ONLY_ONLINE_PROMOTION } = ProductBadgeType;
const { ZELVOPOINTS, MEGASTORE, WINE_RATING, WINE_SELECTION } = ProductBadgeType;

const PROMOTIONS = [BLACK_FRIDAY, GRADUAL_PROMOTION, WEEK, WEEKEND, BUTCHER_HIT, ONLY_ONLINE_PROMOTION];

export const TILE_BADGES = {
  onPicture: [...PROMOTIONS, ZELVOPOINTS],
  inText: [MEGASTORE],
  ofWine: [WINE_RATING, WINE_SELECTION, MEGASTORE],
};

export const CARD_BADGES = {
  promotions: PROMOTIONS,
  points: [ZELVOPOINTS],
  inText: [MEGASTORE, WINE_SELECTION],
};
