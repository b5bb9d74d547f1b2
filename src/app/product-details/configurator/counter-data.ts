import { type BeefCornerConfig, type CounterData, NO_MARINADE, type Step } from '@app/product/counter.model';
import { type Product, ShopInShopType } from '@app/product/product.model';

const DATA_FIELDS: Partial<Record<ShopInShopType, 'beefCornerData' | 'cheeseCornerData' | 'fishCornerData'>> = {
  [ShopInShopType.BEEFCORNER]: 'beefCornerData',
  [ShopInShopType.CHEESECORNER]: 'cheeseCornerData',
  [ShopInShopType.FISHCORNER]: 'fishCornerData',
};

const dataFieldOf = ({ shopInShopType }: Product) => shopInShopType && DATA_FIELDS[shopInShopType];

/** The record of the counter that the product belongs to. */
export function counterDataOf(product?: Product): CounterData | undefined {
  const field = product && dataFieldOf(product);
  return field && product[field];
}

export function withCounterData(product: Product, data: CounterData): Product {
  const field = dataFieldOf(product);
  return field ? { ...product, [field]: data } : product;
}

/** The server may leave the marinade out when there is none. */
export function setMarinadeNone(product: Product): Product {
  const data = product.beefCornerData;
  if (!data || data.config.marinade) return product;
  return { ...product, beefCornerData: { ...data, config: { ...data.config, marinade: NO_MARINADE } } };
}

export const containsIdenticalValues = (list?: Step[]) => !!list?.length && list.every((value) => value === list[0]);

const holdsIndividualValues = (list?: Step[]) => !!list?.length && !containsIdenticalValues(list);

export const hasIndividualWeight = (config?: BeefCornerConfig) => holdsIndividualValues(config?.weightPerQuantity);

export const hasIndividualMarinadeThicknessOrWeight = (config?: BeefCornerConfig) =>
  [config?.marinadePerQuantity, config?.thicknessPerQuantity, config?.weightPerQuantity].some(holdsIndividualValues);
