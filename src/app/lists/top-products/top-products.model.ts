import type { Product } from '@app/product/product.model';

/** Tells the recommendation engine where its products are shown. */
export const RdeServiceType = { MY_ACCOUNT: 'MY_ACCOUNT', HOME_PAGE: 'HOME_PAGE' } as const;
export type RdeServiceType = keyof typeof RdeServiceType;

export interface TopProductsReply {
  products?: Product[];
  pagination?: { sort?: string };
}
