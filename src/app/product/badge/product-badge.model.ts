export const ProductBadgeType = {
  UVALIA_CLUB: 'uvalia_club',
  WINEFAIR: 'winefair',
  MEGASTORE: 'megastore',
  ZELVOPOINTS: 'zelvopoints',
  WINE_RATING: 'wine_rating',
  WINE_SELECTION: 'wine_selection',
  WEEK: 'week',
  WEEKEND: 'weekend',
  BLACK_FRIDAY: 'black_friday',
  GRADUAL_PROMOTION: 'gradual_promotion',
  ONLY_ONLINE_PROMOTION: 'only_online_promotion',
  BUTCHER_HIT: 'butcher_hit',
} as const;
export type ProductBadgeType = (typeof ProductBadgeType)[keyof typeof ProductBadgeType];
