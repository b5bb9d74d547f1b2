import type { Product } from '@app/product/product.model';
import type { CounterConfigs, ListCategory, ListEntriesSortOrder } from '../lists.model';

export const ListsSortOrder = { DateDesc: 'DateDesc', NameAsc: 'NameAsc' } as const;
export type ListsSortOrder = keyof typeof ListsSortOrder;

export interface Pagination<Sort> {
  currentPage: number;
  pageSize: number;
  totalPages: number;
  totalResults?: number;
  sort: Sort;
}

export interface MyListEntry extends CounterConfigs {
  id: number;
  quantity: number;
  product: Product;
  /** The app's own mark: its deletion can still be undone. */
  isDeleted?: boolean;
}

export type MyListCategory = ListCategory<MyListEntry>;

export interface MyList {
  id: string;
  name: string;
  productCount: number;
  lastModified?: number;
  /** Only in an overview that was asked for with a product. */
  containsProduct?: boolean;
  /* Only in the details. */
  shareCode?: string;
  categories?: MyListCategory[];
  addListToCartPayload?: { products: { productId: string; quantity: number }[] };
}

export interface MyListDetail {
  list: MyList;
  pagination: Pagination<ListEntriesSortOrder>;
}

export interface MyListsResponse {
  lists: MyList[];
  pagination: Pagination<ListsSortOrder>;
}

export interface MyListNewEntry extends CounterConfigs {
  productId: string;
  quantity: number;
}

export interface MyListEntryUpdate {
  entryId: number;
  quantity: number;
}

export interface DeletedMyListEntry {
  entryId: number;
  listId: string;
  categoryCode: string;
}
