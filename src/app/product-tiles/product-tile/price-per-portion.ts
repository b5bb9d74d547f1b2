import { type Product, ShopInShopType } from '@app/product/product.model';

const isFarmersMarketBox = ({ shopInShopType }: Product) => shopInShopType === ShopInShopType.FARMERSMARKET;

/** What one portion costs, with two decimals. Only a box from the farmers' market is sold by portions. */
export function pricePerPortion(product: Product): string | undefined {
  const portions = parseInt(String(product.boxPortions), 10);
  if (!portions || !isFarmersMarketBox(product)) return undefined;
  return ((product.price?.value ?? 0) / portions).toFixed(2);
}
