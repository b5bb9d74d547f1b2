import type { Cart, CartCategory, CartEntry, CartProductQuantity, DeletedCartEntry } from './cart.model';

const entriesOf = ({ categories }: Cart) => categories.flatMap(({ entries }) => entries);

export const quantitiesOf = (cart: Cart): CartProductQuantity[] =>
  entriesOf(cart).map(({ product, quantity }) => ({ productId: product.code, quantity }));

function changeEntries(cart: Cart, change: (entries: CartEntry[]) => CartEntry[]): Cart {
  const changed = (category: CartCategory) => ({ ...category, entries: change(category.entries) });
  return { ...cart, categories: cart.categories.map(changed) };
}

/** Marks the entry with this `uid`, or all of them. */
export function markEntries(cart: Cart | null, marks: Partial<CartEntry>, uid?: string) {
  const marked = (entry: CartEntry) => (uid === undefined || entry.uid === uid ? { ...entry, ...marks } : entry);
  return cart && changeEntries(cart, (entries) => entries.map(marked));
}

/** The server knows nothing of the ticks of the edit mode, so a fetched cart takes over those on screen. */
export function withTicksOf(shown: Cart | null, fetched: Cart): Cart {
  const ticked = new Set(shown && entriesOf(shown).flatMap(({ uid, selected }) => (selected ? uid : [])));
  const keepTick = (entry: CartEntry) => (ticked.has(entry.uid) ? { ...entry, selected: true } : entry);
  return changeEntries(fetched, (entries) => entries.map(keepTick));
}

export const withoutUndoRows = (cart: Cart | null) =>
  cart && changeEntries(cart, (entries) => entries.filter(({ isDeleted }) => !isDeleted));

export const withoutProducts = (cart: Cart | null, isGone: (code: string) => boolean) =>
  cart && changeEntries(cart, (entries) => entries.filter(({ product }) => !isGone(product.code)));

/** A product has at most one undo row, however often its deletion was asked for. */
export function withUndoRecord(records: DeletedCartEntry[], record: DeletedCartEntry): DeletedCartEntry[] {
  const others = records.filter(({ entry }) => entry.product.code !== record.entry.product.code);
  return [...others, { ...record, entry: { ...record.entry, isDeleted: true } }];
}

/** The records whose product has not come back into the cart in the meantime. */
export function stillDeleted(cart: Cart, records: DeletedCartEntry[]): DeletedCartEntry[] {
  const held = new Set(entriesOf(cart).map(({ product }) => product.code));
  return records.filter(({ entry }) => !held.has(entry.product.code));
}

/** Inserts from the top down: an index is only right once all undo rows above it are back in their places. */
export const withUndoRows = (cart: Cart, records: DeletedCartEntry[]): Cart =>
  records
    .toSorted((a, b) => a.categoryIndex - b.categoryIndex || a.entryIndex - b.entryIndex)
    .reduce(insertDeletedProduct, cart);

function insertDeletedProduct(cart: Cart, { entry, entryIndex, category, categoryIndex }: DeletedCartEntry): Cart {
  const index = cart.categories.findIndex(({ code }) => code === category.code);
  const found = cart.categories[index];
  const categories = found
    ? cart.categories.with(index, { ...found, entries: found.entries.toSpliced(entryIndex, 0, entry) })
    : cart.categories.toSpliced(categoryIndex, 0, { ...category, entries: [entry] });
  return { ...cart, categories };
}
