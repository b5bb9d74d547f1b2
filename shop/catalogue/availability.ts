import type { Product } from '@app/product/product.model';
import type { Article, Unavailability } from './catalogue.model';

const REASONS: Record<Unavailability, Partial<Product>> = {
  paused: {},
  outOfSeason: { reasonNotAvailable: 'OUT_OF_SEASON' },
  discontinued: { purchasable: false },
  legacy: { legacy: true },
  longerDelivery: { longerDeliveryTime: true },
  otherRegion: { regionalProduct: true },
  meatBox: { isMeatBox: true },
  turkey: { isTurkey: true },
  cateringDate: { unavailabeForDate: true },
  cateringPickup: { unavailabeForPickupLocation: true },
  announced: { dummyNotAvailable: true },
  storesOnly: { isRetailOnlyProduct: true },
  notInApp: { notPurchasableInApp: true },
};

/** A bundle is available as long as its promotion runs, though it cannot be put into a cart. */
export const isAvailable = ({ unavailable, stock }: Article) => !unavailable && stock !== 0;

export const isOrderable = (article: Article) => isAvailable(article) && !article.bundle;

/** Stands in a list for something that cannot be bought as such, or not yet. */
export const isPlaceholder = ({ bundle, unavailable }: Article) => bundle !== undefined || unavailable === 'announced';

export function availabilityFields(article: Article): Partial<Product> {
  return {
    available: isAvailable(article),
    purchasable: true,
    reasonNotAvailable: article.stock === 0 ? 'OUT_OF_STOCK' : 'NONE',
    // An article that has run out may still be planned for: only a real limit caps a list's stepper.
    maxQuantity: article.stock === 0 ? -1 : (article.stock ?? -1),
    catering: article.catering,
    availabilityUnknown: article.unlisted,
    ...(article.unavailable && REASONS[article.unavailable]),
  };
}
