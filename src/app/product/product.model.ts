export interface Price {
  value: number;
  currencyIso: string;
  /** Without the currency: "12.00". */
  formattedValue: string;
}

export interface Product {
  code: string;
  title?: string;
  /** `url` is absolute, or a path on the web host. */
  images?: { url: string; usedFor: 'large' | 'medium' | 'small' }[];
  /** The brand or origin line. */
  originText?: string;
  content?: string;
  contentUnit?: string;
  price?: Price;
  /** Only with a price promotion. */
  originalPrice?: Price;
  newProduct?: boolean;
  available?: boolean;
  purchasable?: boolean;
  quantityInCart?: number;
  primaryCategory?: { id: string };
  /** The record stands for a promotion on a range of products, not for one that can be bought. */
  admBundle?: boolean;
  titleForTracking?: string;
  /** Category names joined by "/", possibly with one at the end. */
  categoryPathForTracking?: string;
}

export const ProductsSortOrder = { NameDesc: 'name-asc', CatDesc: 'category' } as const;
export type ProductsSortOrder = (typeof ProductsSortOrder)[keyof typeof ProductsSortOrder];
