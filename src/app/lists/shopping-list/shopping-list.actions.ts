import type { ProductListContext } from '@app/product/product-list-context.model';
import type { ShoppingListEntry } from './shopping-list.model';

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
