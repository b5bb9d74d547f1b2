import type { CounterConfigs } from '@app/lists/lists.model';
import type { ShoppingListUnit } from '@app/lists/shopping-list/shopping-list.model';

/** A product or, on a shopping list only, a text. */
export interface StoredEntry {
  id: number;
  productCode?: string;
  configs?: CounterConfigs;
  name?: string;
  unit?: ShoppingListUnit | null;
  quantity: number;
  checked?: boolean;
  /** When it was added. Later edits leave it alone, so that no row changes its place. */
  lastModified: number;
}

export interface StoredList {
  id: string;
  customerId: string;
  /** The shopping list has none. */
  name?: string;
  note?: string;
  shareCode: string;
  lastModified: number;
  /** Counts on, so that an entry's id is never given out twice. */
  lastEntryId: number;
  entries: StoredEntry[];
}
