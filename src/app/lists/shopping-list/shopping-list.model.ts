import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';

export interface ShoppingListEntry {
  /** Absent from an entry that is only a text. */
  product?: Product;
  checked: boolean;
  /** Where it was added from. */
  context?: ProductListContext;
}
