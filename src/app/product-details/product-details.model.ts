import { type ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import type { ProductDetailPayload, ProductsReply } from '@app/product/product.model';

export const ProductDetailsLayout = { MOBILE: 'mobile', TABLET: 'tablet' } as const;
export type ProductDetailsLayout = (typeof ProductDetailsLayout)[keyof typeof ProductDetailsLayout];

export const ProductDetailsSection = { CONTENT: 'content', FOOTER: 'footer' } as const;
export type ProductDetailsSection = (typeof ProductDetailsSection)[keyof typeof ProductDetailsSection];

/** What a navigation hands to the pages about one product. */
export interface ProductHandOver {
  productDetailPayload?: Partial<ProductDetailPayload>;
}

export type ProductListResult = ProductsReply;

const strip = (id: string): ProductListContext => ({ type: ProductListContextType.ProductListSlider, id });

/** How analytics names the three strips of other products. */
export const STRIP_CONTEXTS = {
  suggested: strip('recommendations'),
  similar: strip('similar_products'),
  matching: strip('matching_products'),
};

/** The category that lists all products of a diet. */
export const DIET_CATEGORIES = { lactoseFree: 'm_9072', glutenFree: 'm_0937', vegan: 'm_2183', vegetarian: 'm_0942' };
