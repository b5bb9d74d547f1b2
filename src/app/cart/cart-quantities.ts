import type {
  CartFastResponse,
  CartFastResult,
  CartProductIssue,
  CartProductQuantity,
  CartRequestFailure,
  CartUpdateItem,
  CartUpdateItemFull,
} from './cart.model';

const COUNTERS = [
  { type: 'BEEFCORNER', config: 'beefCornerConfig' },
  { type: 'FISHCORNER', config: 'fishCornerConfig' },
  { type: 'CHEESECORNER', config: 'cheeseCornerConfig' },
] as const;

/** What goes on the wire. A product of a former order is prepared as it was then, unless the item says otherwise. */
export function mapCartUpdateItemFullToCartUpdateItems(items: CartUpdateItemFull[]): CartUpdateItem[] {
  return items.map(({ product, ...item }) => {
    delete item.isUndoDelete;
    const counter = product?.hasShopInShopConfig && COUNTERS.find(({ type }) => type === product.shopInShopType);
    if (!counter || item[counter.config]) return item;
    const asOrdered = product[`_${counter.config}`];
    return asOrdered ? { ...item, [counter.config]: asOrdered } : item;
  });
}

export const withQuantity = (codes: string[], quantity: number): CartProductQuantity[] =>
  codes.map((productId) => ({ productId, quantity }));

/** Takes the products of `items` out of the list; "add" then appends the items. */
export function mergeQuantities(
  list: CartProductQuantity[],
  items: CartProductQuantity[],
  mode: 'add' | 'remove',
): CartProductQuantity[] {
  const codes = new Set(items.map(({ productId }) => productId));
  const others = list.filter(({ productId }) => !codes.has(productId));
  return mode === 'add' ? [...others, ...items] : others;
}

/** The totals for taps that were counted from one cart, and are to be made in another. */
export function onTopOf(
  held: ReadonlyMap<string, number>,
  shown: ReadonlyMap<string, number>,
  items: CartUpdateItem[],
): CartUpdateItem[] {
  const totalOf = ({ productId, quantity }: CartUpdateItem) =>
    quantity - (shown.get(productId) ?? 0) + (held.get(productId) ?? 0);
  return items.map((item) => ({ ...item, quantity: totalOf(item) })).filter(({ quantity }) => quantity > 0);
}

export const isFailure = (result: CartFastResult): result is CartRequestFailure => 'err' in result;

/** The quantities that the server now holds, as far as its answer names them. */
export function confirmedQuantities({ quantityModifications, issues = [] }: CartFastResponse): CartProductQuantity[] {
  if (!quantityModifications) return [];
  if (quantityModifications.length) {
    return quantityModifications.map((held) => ({ productId: held.productCode, quantity: held.quantityInCart }));
  }
  return issues.flatMap(({ entry }) => (entry ? { productId: entry.product.code, quantity: entry.quantity } : []));
}

/** What is still pending after the result of a request for the `requested` products. */
export function pendingAfter(
  pending: CartProductQuantity[],
  requested: CartProductQuantity[],
  result: CartFastResult,
): CartProductQuantity[] {
  if (isFailure(result)) return mergeQuantities(pending, requested, 'remove');
  if (!result.quantityModifications) return [];
  return mergeQuantities(pending, [...requested, ...confirmedQuantities(result)], 'remove');
}

export const productIssuesOf = ({ issues = [] }: CartFastResponse): CartProductIssue[] =>
  issues.flatMap(({ entry, code, message }) => (entry ? { productId: entry.product.code, code, message } : []));
