import { type Product, ShopInShopType } from '@app/product/product.model';

const isFarmersMarketBox = ({ shopInShopType }: Product) => shopInShopType === ShopInShopType.FARMERSMARKET;

/** With two decimals. Only a box from the farmers' market has one, and only if its portions are a number. */
export function pricePerPortion(product: Product): string | undefined {
  const portions = parseInt(String(product.boxPortions), 10);
  if (!portions || !isFarmersMarketBox(product)) return undefined;
  return ((product.price?.value ?? 0) / portions).toFixed(2);
}
