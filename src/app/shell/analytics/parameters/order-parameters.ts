import { AddressType } from '@app/auth/user/user.model';
import type { Cart } from '@app/cart/cart.model';
import type { OrderConfirmation } from '@app/cart/order-confirmation/order-confirmation.model';
import type { Price } from '@app/product/product.model';
import { stringFromBoolean } from './parameters';

const priceGreaterAsZero = (price?: Price) => (price?.value ?? 0) > 0;

export const cartIdParameters = (cart?: Cart | null) => ({ cart_id: cart?.code });

export function orderConfirmationParameters(order: OrderConfirmation) {
  const address = order.deliveryAddress;
  const isPickup = address?.addressType === AddressType.PICKUP;
  const way = isPickup ? 'pickup' : 'delivery';
  return {
    cart_id: order.orderId,
    delivery_type: address?.addressType ?? AddressType.NORMAL,
    coupon: order.coupons?.join('|') ?? '',
    giftcard: stringFromBoolean(priceGreaterAsZero(order.giftCardAmount)),
    zelvocash: stringFromBoolean(priceGreaterAsZero(order.zelvocashProductsValue)),
    zelvopunkte: stringFromBoolean(priceGreaterAsZero(order.zelvocashShippingValue)),
    currency: order.totalPrice?.currencyIso,
    value: order.totalPrice?.value,
    shipping: order.deliveryCost?.value,
    transaction_id: order.orderId,
    checkout_option: order.paymentInfo?.paymentType,
    dbs_bon_is_active: order.redeemedDcPromotions?.length ?? 0,
    dbs_sammelpass_is_active: order.dspCount ?? 0,
    [`${way}_city`]: address?.town,
    [`${way}_date`]: order.deliveryDate,
    [`${way}_slot`]: order.deliveryTime,
    [`${way}_zip`]: address?.postalCode,
    ...(isPickup && { pickup_location: address.lastName }),
  };
}
