import type { ProductListContext } from '@app/product/product-list-context.model';
import type { CachedActionPayload } from '@common/cache/cache.model';
import type { ListEntriesSortOrder } from '../lists.model';
import type { ShoppingListAnswer, ShoppingListEntry } from './shopping-list.model';

/** Sends what waits, or else fetches the list. Ends with the last request, and fails when that one does. */
export class Synchronize {
  static readonly type = '[Shoppinglist] synchronize';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}

export class ProcessServerResponse {
  static readonly type = '[Shoppinglist] process server response';
  constructor(readonly response: ShoppingListAnswer) {}
}

/* Edits take effect on the phone at once. One that would touch what is being sent is refused with a toast. */

/** Makes no check for duplicates: look with `findEntry` first. */
export class AddEntry {
  static readonly type = '[Shoppinglist] add entry';
  constructor(readonly entry: ShoppingListEntry) {}
}

export class UpdateEntries {
  static readonly type = '[Shoppinglist] update entries';
  constructor(
    readonly entries: ShoppingListEntry[],
    readonly context?: ProductListContext,
  ) {}
}

export class DeleteEntry {
  static readonly type = '[Shoppinglist] delete entry';
  constructor(
    readonly entry: ShoppingListEntry,
    readonly restorable = true,
  ) {}
}

export class RestoreEntry {
  static readonly type = '[Shoppinglist] restore entry';
  constructor(readonly entry: ShoppingListEntry) {}
}

export class DeleteAllEntries {
  static readonly type = '[Shoppinglist] delete all entries';
}

export class UpdateNote {
  static readonly type = '[Shoppinglist] update note';
  /** @param before What the person saw when they began to write, if that may no longer be the stored note. */
  constructor(
    readonly note: string,
    readonly before?: string,
  ) {}
}

/** Takes the undo row away. */
export class RemoveDeletedEntry {
  static readonly type = '[Shoppinglist] remove deleted entry';
}

export class UpdateSortOrder {
  static readonly type = '[Shoppinglist] update active sort order';
  constructor(readonly sortOrder: ListEntriesSortOrder) {}
}

export class Reset {
  static readonly type = '[Shoppinglist] reset';
}
