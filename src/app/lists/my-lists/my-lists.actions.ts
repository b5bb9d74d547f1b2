import type { Product } from '@app/product/product.model';
import type { CachedActionPayload } from '@common/cache/cache.model';
import type { ListEntriesSortOrder } from '../lists.model';
import type { DeletedMyListEntry, ListsSortOrder, MyListEntryUpdate } from './my-lists.model';

/* A request that fails shows the server's message and fails its action. */

/** With a product's code, each list says whether it holds that product. */
export class GetMyLists {
  static readonly type = '[MyLists] Get user lists';
  constructor(
    readonly enableActionCaching: CachedActionPayload,
    readonly productId?: string,
  ) {}
}

export class UpdateSort {
  static readonly type = '[MyLists] Update list sorting';
  constructor(readonly sort: ListsSortOrder) {}
}

export class GetList {
  static readonly type = '[MyLists] Get list by id';
  constructor(
    readonly listId: string,
    readonly sort?: ListEntriesSortOrder,
  ) {}
}

/** Completes once the list exists; its products and a new overview follow. */
export class CreateNewList {
  static readonly type = '[MyLists] Create new list';
  constructor(
    readonly listName: string,
    readonly products: Product[] = [],
  ) {}
}

export class RenameList {
  static readonly type = '[MyLists] Rename a list';
  constructor(
    readonly listId: string,
    readonly newListName: string,
  ) {}
}

export class DeleteList {
  static readonly type = '[MyLists] Delete list';
  constructor(readonly listId: string) {}
}

export class ShareList {
  static readonly type = '[MyLists] Share List';
  constructor(readonly shareCode: string) {}
}

export class AddProducts {
  static readonly type = '[MyLists] Add products';
  constructor(
    readonly products: Product[],
    readonly listId: string,
  ) {}
}

export class UpdateEntries {
  static readonly type = '[MyLists] Update entries';
  constructor(
    readonly listId: string,
    readonly entries: MyListEntryUpdate[],
  ) {}
}

export class DeleteProduct {
  static readonly type = '[MyLists] Delete product';
  constructor(
    readonly productId: string,
    readonly listId: string,
  ) {}
}

export class DeleteAllEntries {
  static readonly type = '[MyLists] Delete all list entries';
  constructor(readonly listId: string) {}
}

/** Only marks the entry, and commits the deletion that was marked before. */
export class DeleteEntry {
  static readonly type = '[MyLists] Delete list entry';
  constructor(
    readonly entryId: number,
    readonly listId: string,
    readonly categoryCode: string,
  ) {}
}

export class UndoDeleteEntry {
  static readonly type = '[MyLists] Undo Delete list entry';
}

/** Commits a deletion: the marked one, unless another is given. */
export class RemoveDeletedEntry {
  static readonly type = '[MyLists] Remove deleted entry';
  constructor(readonly entry?: DeletedMyListEntry) {}
}
