import { computed, type Signal } from '@angular/core';
import type { Product } from '@app/product/product.model';
import type { Store } from '@ngxs/store';
import { FilterType } from '../filter/filter.model';
import { LoadCategoryProducts, ResetCategoryProducts } from '../product-category/product-category.actions';
import { newListId } from '../product-category/product-category.model';
import { ProductCategorySelectors } from '../product-category/product-category.selectors';
import { LoadSearchProducts, ResetSearchProducts } from './search.actions';
import { SEARCH } from './search.selectors';

/** What the results page shows: the hits for a term, or the products of a suggested category. */
export interface ResultList {
  id: string;
  type: FilterType;
  content: Signal<{ products: Product[]; listType?: string | null; suggestion?: string | null } | undefined>;
  /** The state holds another page's results in place of these. */
  isDisplaced: Signal<boolean>;
  load(page: number): object;
  reset(): object;
}

export function hitsFor(store: Store, term: string): ResultList {
  const search = store.selectSignal(SEARCH);
  const isDisplaced = computed(() => search().resultsTerm !== term);
  return {
    id: FilterType.SEARCH,
    type: FilterType.SEARCH,
    content: computed(() => (isDisplaced() ? undefined : search())),
    isDisplaced,
    load: (page) => new LoadSearchProducts(term, page),
    reset: () => new ResetSearchProducts(),
  };
}

export function productsOf(store: Store, categoryId: string): ResultList {
  const id = newListId(categoryId);
  return {
    id,
    type: FilterType.PRODUCT_CATEGORY,
    content: store.selectSignal(ProductCategorySelectors.productCategory(id)),
    isDisplaced: computed(() => false),
    load: (page) => new LoadCategoryProducts(id, page),
    reset: () => new ResetCategoryProducts(id),
  };
}
