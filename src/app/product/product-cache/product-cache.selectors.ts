import { createSelector, StateToken } from '@ngxs/store';
import type { Product } from '../product.model';

export interface ProductCacheStateModel {
  /** By product code. */
  data: Record<string, { lastModified: number; product: Product }>;
}

export const PRODUCT_CACHE = new StateToken<ProductCacheStateModel>('product_cache');

const SEVEN_DAYS_MS = 604_800_000;

export class ProductCacheSelectors {
  static getProduct(code: string) {
    return createSelector([PRODUCT_CACHE], ({ data }: ProductCacheStateModel) => data[code]?.product);
  }

  /** Also when the cache does not hold the product. */
  static productExpired(code: string) {
    return createSelector([PRODUCT_CACHE], ({ data }: ProductCacheStateModel) => {
      const savedAt = data[code]?.lastModified;
      return savedAt === undefined || Date.now() - savedAt > SEVEN_DAYS_MS;
    });
  }
}
