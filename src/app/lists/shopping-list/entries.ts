import { ENVIRONMENT } from '@app/core/environment/environment';
import type { Product } from '@app/product/product.model';
import { type EntryValues, type ShoppingListEntry, UNSPECIFIED_CATEGORY } from './shopping-list.model';

const PREFIX = ENVIRONMENT.SHOPPING_LIST_LOCAL_ID_PREFIX;

export const localIdOf = (uuid: string) => PREFIX + uuid;

export const isLocal = ({ id }: ShoppingListEntry) => id.startsWith(PREFIX);

export function newIdentity(): Pick<ShoppingListEntry, 'id' | 'uuid'> {
  const uuid = crypto.randomUUID();
  return { id: localIdOf(uuid), uuid };
}

/** A bundle is a promotion and nothing that can be bought, so it becomes a text. */
export function buildEntry(product?: Product, name?: string, extra?: Partial<ShoppingListEntry>): ShoppingListEntry {
  if (!product && !name) throw new Error('Must define `product` or `name`');
  const isBundle = product?.admBundle && product.admPromotionType === 'bundle';
  return {
    ...newIdentity(),
    name: name ?? product?.title ?? '',
    ...(product && !isBundle && { product }),
    quantity: 1,
    unit: null,
    checked: false,
    categoryId: UNSPECIFIED_CATEGORY,
    categoryName: 'app.shoppinglist.sort.unspecified',
    categorySortOrder: 0,
    lastModified: Date.now(),
    ...extra,
  };
}

export const nameOf = ({ product, name }: { product?: Product; name?: string }) => product?.title ?? name ?? '';

export const haveSameName = (one?: string, other?: string) =>
  !!one && one.trim().toLowerCase() === other?.trim().toLowerCase();

type Likeness = Pick<EntryValues, 'name' | 'product'>;

/** Two products are told apart by their codes, anything else by its name. */
export const areAlike = (one: Likeness, other: Likeness) =>
  one.product && other.product ? one.product.code === other.product.code : haveSameName(one.name, other.name);
