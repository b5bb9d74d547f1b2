import type { DeliveryAddress } from '@app/auth/user/user.model';
import type { CounterConfigs } from '@app/lists/lists.model';
import type { DepositInfo } from '@app/cart/order-confirmation/order-confirmation.model';
import type { Bill, Slot } from '../cart/cart.model';
import type { Rappen } from '../catalogue/catalogue.model';
import type { Localized } from '../core/language';

export interface OrderLine {
  code: string;
  quantity: number;
  total: Rappen;
  counterConfigs?: CounterConfigs;
}

export interface RedeemedCoupon {
  code: string;
  title: Localized;
  description: Localized;
}

export interface StoredComplaint {
  filedAt: number;
  entries: { code: string; quantity: number; reason: string }[];
}

interface Bought {
  orderId: string;
  customerId: string;
  createdAt: number;
  /** No product comes twice. */
  lines: OrderLine[];
  bill: Bill;
  paymentType: string;
  complaint?: StoredComplaint;
}

/** What was agreed at the checkout. Later changes of prices or addresses do not touch it. */
export interface StoredOrder extends Bought {
  /** The cart that it was made from. */
  cartCode: string;
  coupons: RedeemedCoupon[];
  /** What it has added to the customer's stamp passes, by their codes. */
  stamps?: Record<string, number>;
  /** What the loyalty card has yet to get for it. */
  pointsDue?: number;
  /** For a pick-up, the store. */
  address: Omit<DeliveryAddress, 'country'>;
  slot: Slot;
  depositInfo: DepositInfo;
  hasWinefairProducts: boolean;
  /** Tracking and rating open without a sign-in, so their addresses hold this instead of the order's number. */
  linkKey: string;
  costCenter?: string;
  poNumber?: string;
  /** Packed before the day of its delivery, which is when the others are. */
  isPackedEarly?: boolean;
  isCanceled?: boolean;
  /** From 1 to 5. */
  stars?: number;
}

/** Paid at the till of a store. */
export interface StorePurchase extends Bought {
  vstId: string;
}

export type Purchase = StoredOrder | StorePurchase;

export const isOnline = (purchase: Purchase): purchase is StoredOrder => 'slot' in purchase;

/** Besides those of the checkout. */
export const FurtherPaymentType = { Invoice: 'INVOICE', MonthlyInvoice: 'MONTHLY_INVOICE', Cash: 'CASH' } as const;
