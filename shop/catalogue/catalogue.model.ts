import type { Localized } from '../core/language';

export interface Category {
  id: string;
  /** Missing on the top level. */
  parentId?: string;
  name: Localized;
}

/** A product as the shop keeps it, in all languages. The app gets a `Product` made from it. */
export interface Article {
  code: string;
  categoryId?: string;
  emoji: string;
  title: Localized;
  origin: Localized;
  content: [amount: number, unit: string];
  /** In francs. */
  price: number;
  /** The price before the promotion; it puts the article among the offers. */
  originalPrice?: number;
  isNew?: boolean;
}
