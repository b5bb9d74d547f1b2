import type { DeliveryAddress } from '@app/auth/user/user.model';
import type { Product } from '@app/product/product.model';
import type { Amounts } from '../cart.model';

/** Whether the delivery may be left at the door when nobody is at home. */
export const DepositInfo = { WithDeposit: 'WithDeposit', WithoutDeposit: 'WithoutDeposit' } as const;
export type DepositInfo = keyof typeof DepositInfo;

export const PaymentType = { MobilePayment: 'TWI', CreditCard: 'Z002', PayTheDriver: 'Z001' } as const;

export interface PaymentInfo {
  paymentType: string;
  paymentText?: string;
  cardAccountHolderName?: string;
  maskedNumber?: string;
}

export interface RedeemedDcPromotion {
  promotionCode: string;
  title: string;
  description: string;
}

export interface OrderConfirmation extends Amounts {
  orderId: string;
  customer?: { title?: string; firstName?: string; lastName?: string; email?: string };
  /** For a pick-up, `lastName` holds the name of the store. */
  deliveryAddress?: Partial<DeliveryAddress> & { title?: string };
  /** "YYYY-MM-DD". */
  deliveryDate?: string;
  /** "HH:mm" or "HH:mm - HH:mm". */
  deliveryTime?: string;
  deliveryMode?: { description?: string };
  depositInfo?: DepositInfo;
  hasWinefairProducts?: boolean;
  showDeliverySection?: boolean;
  paymentInfo?: PaymentInfo;
  pointsCollectionTitle?: string;
  pointsCollectionText?: string;
  redeemedDcPromotions?: RedeemedDcPromotion[];
  coupons?: string[];
  dspCount?: number;
  orderedProducts?: { product: Product; quantity: number }[];
}
