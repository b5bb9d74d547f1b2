import type { ProductsSortOrder } from '@app/product/product.model';

export type Sorting = ProductsSortOrder | 'most-purchased';

export interface SortOptions {
  screenId: string;
  categories?: boolean;
  name?: boolean;
  mostPurchased?: boolean;
  initialSorting?: Sorting | null;
}

export interface SortResult {
  /** Absent when the dialog was applied without a choice. */
  selectedSorting?: Sorting;
}
