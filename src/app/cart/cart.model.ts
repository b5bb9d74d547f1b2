import type { Product } from '@app/product/product.model';

export interface CartEntry {
  product: Product;
  quantity: number;
}

export interface Cart {
  code: string;
  categories?: { code: string; entries: CartEntry[] }[];
}

export interface OrderConfirmation {
  orderId: string;
}
