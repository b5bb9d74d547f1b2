import type { CartUpdateItemFull } from '@app/cart/cart.model';
import { entriesOf } from '../../lists.model';
import type { MyList, MyListEntry } from '../my-lists.model';

/** What "add all" puts into the cart: the server's choice, without what is marked as deleted. */
export function cartPayloadOf(list: MyList): CartUpdateItemFull[] {
  const entries = entriesOf(list).filter(({ isDeleted }) => !isDeleted);
  return (list.addListToCartPayload?.products ?? []).flatMap((item) => {
    const entry = entries.find(({ product }) => product.code === item.productId);
    return entry ? { ...item, product: entry.product, ...savedConfigs(entry) } : [];
  });
}

function savedConfigs({ product, beefCornerConfig, fishCornerConfig, cheeseCornerConfig }: MyListEntry) {
  if (!product.hasShopInShopConfig) return {};
  return {
    ...(product.beefCornerData && { beefCornerConfig }),
    ...(product.fishCornerData && { fishCornerConfig }),
    ...(product.cheeseCornerData && { cheeseCornerConfig }),
  };
}
