import type { Product } from '@app/product/product.model';
import { type EventParameters, merged } from './parameters';

/** "a/b/" gives `item_category` a and `item_category2` b. */
function flattenItemCategoryPath(path?: string): EventParameters {
  const names = path ? path.replace(/\/$/, '').split('/') : [];
  return Object.fromEntries(names.map((name, depth) => [`item_category${depth ? depth + 1 : ''}`, name]));
}

/** One product as the reports know it. */
export const itemParameters = (product?: Product, extra?: EventParameters) =>
  merged(
    {
      item_id: product?.code ?? '',
      item_name: product?.titleForTracking ?? '',
      price: product?.price?.value,
      currency: product?.price?.currencyIso,
      item_brand: product?.originText || undefined,
    },
    flattenItemCategoryPath(product?.categoryPathForTracking),
    extra,
  );

/** Without any product there is still one item, an empty one. */
export function productParameters(products?: Product | Product[], extra?: EventParameters) {
  const listed = [products].flat();
  return { items: (listed.length ? listed : [undefined]).map((product) => itemParameters(product, extra)) };
}
