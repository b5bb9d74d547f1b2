import type { ProductListContext } from '../../product/product-list-context.model';

export interface GenericProductListSortOption {
  /** A text key. */
  name: string;
  /** The server's sort code, which may be empty. */
  value: string;
}

export interface GenericProductListSortConfig {
  sortOptions: GenericProductListSortOption[];
  selectedOption: GenericProductListSortOption | null;
  /** The sort modal's screen name. */
  screenId: string;
}

/** Describes a paged list of products that needs no filter. */
export interface GenericProductListConfig {
  /** Fresh for each opening; the page is "tabs/<tab>/generic_product_list/<uuid>". */
  uuid: string;
  /** A path below the REST base, perhaps with a query of its own. */
  url: string;
  title?: string;
  /** The name proposed when the products are saved as a list. */
  listTitle?: string;
  saveAsList?: boolean;
  addToCart?: boolean;
  context?: ProductListContext;
  sortConfig?: GenericProductListSortConfig;
}
