import type { ActiveDcPromotion, Product } from '@app/product/product.model';

const identityOf = (coupon: ActiveDcPromotion) => JSON.stringify(coupon, Object.keys(coupon).sort());

/** The server repeats a coupon for each time that it counts. */
const hasOnlyOneDcPromotion = (coupons: ActiveDcPromotion[]) => new Set(coupons.map(identityOf)).size === 1;

/** The one tag of a cart entry, and whether the coupon mark stands beside it. */
export function promotionLabelOf({ cartPromotion, flags, activeDcPromotions: coupons = [] }: Product) {
  // The text of a wine label is the name of a picture.
  const flag = flags?.find(({ type }) => type !== 'WINE_LABEL');
  const discount = hasOnlyOneDcPromotion(coupons) ? coupons[0]?.dcTextDiscount : undefined;
  return { tag: cartPromotion?.text || flag?.text || discount, hasCoupon: coupons.length > 0 };
}
