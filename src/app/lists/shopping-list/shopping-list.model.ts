import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import type { CounterConfigs, ListCategory } from '../lists.model';

export const ShoppingListUnit = {
  PIECE: 'PIECE',
  PACK: 'PACK',
  BOTTLE: 'BOTTLE',
  BUNCH: 'BUNCH',
  GRAM: 'GRAM',
  KILOGRAM: 'KILOGRAM',
  DECILITRE: 'DECILITRE',
  LITRE: 'LITRE',
} as const;
export type ShoppingListUnit = keyof typeof ShoppingListUnit;

/** The category of free texts, and of every entry that the server has not seen yet. */
export const UNSPECIFIED_CATEGORY = 'unspecified';

export interface ShoppingListEntry {
  /** The server's id, or a local one until the server has confirmed the entry. */
  id: string;
  /** The entry's identity on this phone, which never changes. */
  uuid: string;
  /** The free text, or the product's title. */
  name: string;
  /** Absent from an entry that is only a text. */
  product?: Product;
  quantity: number;
  unit: ShoppingListUnit | null;
  checked: boolean;
  categoryId: string;
  categoryName: string;
  /** The position of its category in the server's last answer. */
  categorySortOrder: number;
  lastModified: number;
  /** Where it was added from. */
  context?: ProductListContext;
}

/** What nobody edits. */
type FixedField = 'id' | 'uuid' | 'categoryId' | 'categoryName' | 'categorySortOrder' | 'lastModified' | 'context';

/** What a person can edit of an entry, and the server takes. The compiler names each place that lacks one of them. */
export type EntryValues = Omit<ShoppingListEntry, FixedField | 'product'> & { product?: { code: string } };

/** An entry as the server tells of it, to which the phone has not given a `uuid` yet. */
export type ParsedEntry = Omit<ShoppingListEntry, 'uuid'>;

/** "DELETE_ALL" is never a change's: it is the one request that the deletions of all entries may become. */
export type ShoppingListChangeOperation = 'ADD' | 'UPDATE' | 'DELETE' | 'DELETE_ALL';

/** One edit on its way to the server: of an entry or of the note, never of both. It is stored as it is. */
export interface ShoppingListChange {
  changeOperation: ShoppingListChangeOperation;
  /** As the edit left it. */
  entry?: ShoppingListEntry;
  note?: string;
  /** How often the server has refused it. */
  syncAttemptCount?: number;
  /** An earlier try went wrong, so the server's list has to be looked at before the next. */
  needsCheck?: boolean;
  /** The person has deleted all entries at once, and this one with them. */
  isOfAll?: boolean;
  /**
   * What the server may hold of the entry if nobody else has touched it: as it last told of it, and as it was sent
   * without an answer. Nothing of an addition that has never been sent.
   */
  known?: EntryValues[];
  /** The same of the note. */
  knownNotes?: string[];
}

export interface ServerEntry extends CounterConfigs {
  id: string;
  quantity: number;
  checked: boolean;
  lastModified: number;
  product?: Product;
  name?: string;
  unit?: ShoppingListUnit | null;
}

/** What every request is answered with: the whole list. */
export interface ShoppingListAnswer {
  list: {
    id: string;
    lastModified: number;
    productCount: number;
    note?: string;
    shareCode?: string;
    categories?: ListCategory<ServerEntry>[];
  };
}

export interface ShoppingListEntryBody extends CounterConfigs {
  checked: boolean;
  quantity: number;
  productId?: string;
  name?: string;
  unit?: ShoppingListUnit | null;
  /** Only in an update. */
  entryId?: string;
}
