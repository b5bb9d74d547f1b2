import { createSelector, StateToken } from '@ngxs/store';
import type { Product } from '../product.model';
import type { ProductCarouselType } from './product-carousel.model';

export interface ProductCarouselStateModel {
  /** By carousel id. `lastModified` is null once the entry has been invalidated. */
  data: Record<string, { lastModified: number | null; products: Product[] }>;
}

export const PRODUCT_CAROUSEL = new StateToken<ProductCarouselStateModel>('product_carousel');

export class ProductCarouselSelectors {
  /** Make it anew for each question: a selector that is kept remembers its answer while time passes. */
  static productsExpired({ id, cacheDuration }: ProductCarouselType) {
    return createSelector([PRODUCT_CAROUSEL], ({ data }: ProductCarouselStateModel) => {
      const lastModified = data[id]?.lastModified;
      return !lastModified || Date.now() - lastModified > cacheDuration;
    });
  }

  static getProducts(type: ProductCarouselType) {
    // In two steps, so that the load of another carousel does not give this one a new list.
    const stored = createSelector([PRODUCT_CAROUSEL], ({ data }: ProductCarouselStateModel) => data[type.id]?.products);
    return createSelector([stored], (products?: Product[]) => arrange(products ?? [], type));
  }
}

function arrange(products: Product[], { newProductsFirst, hideTrophyProducts, limit }: ProductCarouselType): Product[] {
  let shown = products;
  if (newProductsFirst) shown = [...shown].sort((a, b) => Number(!a.newProduct) - Number(!b.newProduct));
  if (hideTrophyProducts) shown = shown.filter(({ showTrophyMessage }) => !showTrophyMessage);
  return limit ? shown.slice(0, limit + 1) : shown;
}
