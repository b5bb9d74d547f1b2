import type { CounterConfig } from '@app/product/counter.model';
import type { Product } from '@app/product/product.model';

/** Also the values of the query parameter `segment` in links to the lists tab. */
export const ListsOverviewSegment = {
  ShoppingList: 'shopping-list',
  MyLists: 'my-lists',
  TopProducts: 'my-topproducts',
  Orders: 'orders',
} as const;
export type ListsOverviewSegment = (typeof ListsOverviewSegment)[keyof typeof ListsOverviewSegment];

/** The orders of one list's entries. In spite of its name, `NameDesc` runs from A to Z. */
export const ListEntriesSortOrder = { DateDesc: 'DateDesc', NameDesc: 'NameDesc', CatDesc: 'CatDesc' } as const;
export type ListEntriesSortOrder = keyof typeof ListEntriesSortOrder;

export interface ListCategory<Entry> {
  code: string;
  name: string;
  entries: Entry[];
}

/** How a product of a counter is to be prepared. A list keeps it with the entry. */
export interface CounterConfigs {
  beefCornerConfig?: CounterConfig;
  fishCornerConfig?: CounterConfig;
  cheeseCornerConfig?: CounterConfig;
}

export function counterConfigsOf(product: Product): CounterConfigs {
  if (!product.hasShopInShopConfig) return {};
  const { beefCornerData, fishCornerData, cheeseCornerData } = product;
  return {
    ...(beefCornerData && { beefCornerConfig: beefCornerData.config }),
    ...(fishCornerData && { fishCornerConfig: fishCornerData.config }),
    ...(cheeseCornerData && { cheeseCornerConfig: cheeseCornerData.config }),
  };
}

export const entriesOf = <Entry>(list: { categories?: ListCategory<Entry>[] }): Entry[] =>
  list.categories?.flatMap(({ entries }) => entries) ?? [];
