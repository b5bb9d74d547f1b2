import type { Price, Product } from '@app/product/product.model';

export const AddressType = { NORMAL: 'NORMAL', PICKUP: 'PICKUP' } as const;
export type AddressType = keyof typeof AddressType;

export interface CartEntry {
  product: Product;
  quantity: number;
}

export interface Cart {
  code: string;
  categories?: { code: string; entries: CartEntry[] }[];
}

export interface CartUpdateItemFull {
  product: Product;
  /** The new quantity. */
  quantity: number;
  isUndoDelete?: boolean;
  beefCornerConfig?: { quantity: number };
  cheeseCornerConfig?: { quantity: number };
  fishCornerConfig?: { quantity: number };
}

export interface OrderConfirmation {
  orderId: string;
  /** For a pickup, `lastName` holds the name of the location. */
  deliveryAddress?: { addressType?: AddressType; town?: string; postalCode?: string; lastName?: string };
  deliveryDate?: string;
  deliveryTime?: string;
  coupons?: string[];
  giftCardAmount?: Price;
  zelvocashProductsValue?: Price;
  zelvocashShippingValue?: Price;
  deliveryCost?: Price;
  totalPrice?: Price;
  paymentInfo?: { paymentType: string };
  redeemedDcPromotions?: unknown[];
  dspCount?: number;
  orderedProducts?: CartEntry[];
}
