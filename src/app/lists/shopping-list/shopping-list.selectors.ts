import { createPropertySelectors, createSelector, Selector, StateToken } from '@ngxs/store';
import { ListEntriesSortOrder } from '../lists.model';
import { haveSameName } from './entries';
import type { ShoppingListChange, ShoppingListEntry } from './shopping-list.model';

export interface ShoppingListStateModel {
  /** The server's id; empty until its first answer. */
  id: string;
  /** In no particular order. */
  entries: ShoppingListEntry[];
  note: string;
  lastModified: number;
  shareCode?: string;
  productCount: number;
  /** Edits that wait. An entry has at most one, and so has the note. */
  pendingChanges: ShoppingListChange[];
  /** Edits that are being sent. */
  syncingChanges: ShoppingListChange[];
  activeSortOrder: ListEntriesSortOrder;
  /** What the undo row would bring back. */
  deletedEntry: ShoppingListEntry | null;
  /** Whose list it is. */
  customerId: string;
  /** What a customer had not sent when the session was lost. Nothing shows it, and only that customer gets it back. */
  setAside: { customerId: string; changes: ShoppingListChange[] } | null;
}

export const EMPTY_SHOPPING_LIST: ShoppingListStateModel = {
  id: '',
  entries: [],
  note: '',
  lastModified: 0,
  productCount: 0,
  pendingChanges: [],
  syncingChanges: [],
  activeSortOrder: ListEntriesSortOrder.DateDesc,
  deletedEntry: null,
  customerId: '',
  setAside: null,
};

export const SHOPPING_LIST = new StateToken<ShoppingListStateModel>('shopping_list');

const list = createPropertySelectors<ShoppingListStateModel>(SHOPPING_LIST);

export class ShoppingListSelectors {
  static readonly id = list.id;
  static readonly entries = list.entries;
  static readonly note = list.note;
  static readonly productCount = list.productCount;
  static readonly activeSortOrder = list.activeSortOrder;
  static readonly deletedEntry = list.deletedEntry;

  @Selector([list.syncingChanges])
  static syncingUuids(changes: ShoppingListChange[]) {
    return new Set(changes.map(({ entry }) => entry?.uuid));
  }

  @Selector([list.syncingChanges])
  static isNoteSyncing(changes: ShoppingListChange[]) {
    return changes.some(({ entry }) => !entry);
  }

  static isEntrySyncing({ uuid }: Pick<ShoppingListEntry, 'uuid'>) {
    return createSelector([ShoppingListSelectors.syncingUuids], (uuids) => uuids.has(uuid));
  }

  /** By its `uuid`. A link from elsewhere can only know the server's id. */
  static getEntry(id: string) {
    return createSelector([list.entries], (entries) => entries.find((entry) => entry.uuid === id || entry.id === id));
  }

  /** A product and a text of the same name find each other. */
  static findEntry(productCode?: string, name?: string) {
    const isSought = (entry: ShoppingListEntry) =>
      (!!productCode && entry.product?.code === productCode) || haveSameName(name, entry.name);
    return createSelector([list.entries], (entries) => entries.find(isSought) ?? null);
  }
}
