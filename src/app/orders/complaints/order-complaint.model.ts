import type { Product } from '../../product/product.model';
import type { Order } from '../orders.model';

/** In lower case they end the key "app.orders.complaint.reasons.". The server decides which an order offers. */
export const ComplaintReason = {
  DAMAGED: 'DAMAGED',
  MISSING: 'MISSING',
  QUALITY: 'QUALITY',
  EXPIRED: 'EXPIRED',
  WRONG_PRODUCT: 'WRONG_PRODUCT',
  /** The only one that the app knows: it points to the customer service. */
  OTHER: 'OTHER',
} as const;

export const ComplaintStep = { Selection: 0, Check: 1, Confirmation: 2 } as const;

export interface OrderComplaintRequestEntry {
  productData: { code: string; name?: string; images?: Product['images'] };
  orderedQuantity: number;
  /** How many of them the complaint is about. With 0, the product is no part of it. */
  quantity: number;
  complaintReason?: string;
}

export interface OrderComplaint {
  code?: string;
  creationDateTimeText?: string;
  order?: Order;
  complaintRequestEntryList?: OrderComplaintRequestEntry[];
}

export interface ReturnProduct {
  productId: string;
  returnReason: string;
  /** The server wants it as a text. */
  quantity: string;
}

export interface OrderComplaintPayload {
  orderId: string;
  returnProducts: ReturnProduct[];
}

export const reasonKey = (reason: string) => `app.orders.complaint.reasons.${reason.toLowerCase()}`;

export function productOf({ productData: { code, name, images } }: OrderComplaintRequestEntry): Product {
  return { code, title: name, images };
}
