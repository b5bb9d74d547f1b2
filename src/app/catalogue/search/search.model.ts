import type { Product } from '../../product/product.model';

export interface CategorySuggestion {
  id: string;
  name: string;
  productCount: number;
}

export interface TypeAheadResult {
  products: Product[];
  categories: CategorySuggestion[];
}

/** The navigation state with which the results page is opened. With a category it shows that category's products. */
export interface WantedResults {
  searchKeyword?: string;
  categoryId?: string;
  categoryName?: string;
}
