import { AgeVerification, BannerLink, type CartError, CartErrorType } from '@app/cart/cart.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { isOrderable } from '../catalogue/availability';
import type { Rappen } from '../catalogue/catalogue.model';
import type { Localized } from '../core/language';
import type { Store } from '../store';
import { ageVerificationOf } from './age-check';
import { belowLeastOrder, MESSAGES, missedGiveaway } from './messages';
import { GIVEAWAY, LEAST_ORDER, type PricedCart } from './priced-cart';

/** A giveaway is only mentioned when it is this close. */
const WITHIN_REACH: Rappen = 2000;

type Property = [key: string, value: Localized];
type Finding = [errorType: string, message: Localized, ...Property[]];

const TO_DELIVERY = BannerLink.ChangeDeliveryAddress;

/** The banners of a cart, and whether it may go to the checkout. */
export function validate(store: Store, cart: PricedCart, language: Language) {
  if (!cart.lines.length) return { errors: [], validationSuccessful: false };

  const age = ageOfBuyer(store, cart);
  const isOldEnough = !age || age[0] === AgeVerification.Successful;
  const obstacles = [incomplete(cart), unavailable(cart)].filter((finding) => finding !== undefined);
  const validationSuccessful = isOldEnough && !obstacles.length;
  // The app shows the giveaway in place of any other banner, so it must not hide what blocks the checkout.
  const findings = [...obstacles, validationSuccessful ? giveawayWithinReach(cart) : undefined, age];

  const toError = ([errorType, message, ...properties]: Finding): CartError => ({
    errorType,
    message: message[language],
    additionalProperties: properties.map(([key, value]) => ({ key, value: value[language] })),
  });
  return { errors: findings.filter((finding) => finding !== undefined).map(toError), validationSuccessful };
}

function incomplete({ bill, stored, slot }: PricedCart): Finding | undefined {
  if (bill.goods < LEAST_ORDER) return ['MinimalOrderValueError', belowLeastOrder(LEAST_ORDER)];
  if (!stored.address) return ['NoDeliveryAddressError', MESSAGES.noAddress, [TO_DELIVERY, MESSAGES.chooseAddress]];
  return slot ? undefined : ['NoDeliveryDateError', MESSAGES.noSlot, [TO_DELIVERY, MESSAGES.chooseSlot]];
}

function unavailable({ lines }: PricedCart): Finding | undefined {
  const missing = lines.filter(({ isAvailable }) => !isAvailable);
  if (!missing.length) return undefined;
  const deleteThem: Property = [BannerLink.DeleteUnavailableProducts, MESSAGES.deleteUnavailable];
  if (missing.every(({ article }) => isOrderable(article))) {
    return [CartErrorType.OutOfStock, MESSAGES.notForPickup, [TO_DELIVERY, MESSAGES.changeAddress], deleteThem];
  }
  return [
    CartErrorType.OutOfStock,
    missing.length > 1 ? MESSAGES.manyUnavailable : MESSAGES.oneUnavailable,
    deleteThem,
  ];
}

function ageOfBuyer(store: Store, { lines, customer }: PricedCart): Finding | undefined {
  const spirits = lines.filter(({ article, isAvailable }) => article.spirits && isAvailable);
  if (!spirits.length) return undefined;
  const products = spirits.map(({ article }): Property => [article.code, article.title]);
  return [ageVerificationOf(store, customer), MESSAGES.adultsOnly, ...products];
}

function giveawayWithinReach({ bill }: PricedCart): Finding | undefined {
  const missing = GIVEAWAY.from - bill.goods;
  return missing > 0 && missing <= WITHIN_REACH ? [CartErrorType.MissedGiveaway, missedGiveaway(missing)] : undefined;
}
