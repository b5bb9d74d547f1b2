import { StateToken } from '@ngxs/store';
import type { Product } from '../product.model';

export interface ProductCarouselStateModel {
  /** By carousel id. `lastModified` is null once the entry has been invalidated. */
  data: Record<string, { lastModified: number | null; products: Product[] }>;
}

export const PRODUCT_CAROUSEL = new StateToken<ProductCarouselStateModel>('product_carousel');
