import { type Product, ProductType } from './product.model';

/** The butcher's offer is never sold online, so there is nothing to apologise for. */
const needsExcuse = (product: Product) =>
  !product.butcherHitPromotion && (!product.available || !!product.isRetailOnlyProduct);

export const isWineFair = (product: Product) => product.productType === ProductType.WINEFAIR;

export class ProductUtils {
  /** The key of the short text that says why the product cannot be ordered; empty when it can. */
  static GET_REASON_UNAVAILABLE_TEXT_TILE(product?: Product | null): string {
    if (!product || !needsExcuse(product)) return '';
    if (product.notPurchasableInApp) return 'app.product.notAvailableInApp.Label';
    if (product.isRetailOnlyProduct && !isWineFair(product)) return 'offline.product.info.list';
    if (product.dummyNotAvailable) return 'dummy.product.not.available.info.list';
    if (isWineFair(product) || product.purchasable === false) return 'product.noLongerInAssortment';
    if (product.reasonNotAvailable === 'OUT_OF_STOCK') return 'product.temporaryNotAvailable.out_of_stock';
    return 'product.temporaryNotAvailable.online';
  }

  /** The key of the longer explanation; empty when the product can be ordered. */
  static GET_REASON_UNAVAILABLE_TEXT_DETAIL(product?: Product | null): string {
    if (!product || !needsExcuse(product)) return '';
    if (product.isRetailOnlyProduct && !isWineFair(product)) return 'offline.product.info.description';
    if (product.longerDeliveryTime) return 'product.temporaryNotAvailable';
    if (product.legacy) return 'product.temporaryNotAvailable.legacy';
    if (product.isMeatBox || product.isTurkey) return 'product.temporaryNotAvailable';
    if (product.catering && product.unavailabeForDate) return 'catering.unavailable.for.date';
    if (product.catering && product.unavailabeForPickupLocation) return 'catering.unavailable.for.pickup';
    const reason = product.reasonNotAvailable;
    if (reason && reason !== 'NONE') return `product.availability.tooltip.reason.${reason.toLowerCase()}`;
    if (product.regionalProduct) return 'product.temporaryNotAvailable.regional';
    if (isWineFair(product)) return 'product.noLongerInAssortment';
    return 'product.fallbackNotAvailable';
  }

  /** Gives each item its product, and drops the items that have none. Null when either list is empty. */
  static TRANSFORM_CART_UPDATE_ITEMS<Item extends { productId: string }>(
    items: readonly Item[] | null | undefined,
    products: readonly Product[] | null | undefined,
  ): (Item & { product: Product })[] | null {
    if (!items?.length || !products?.length) return null;
    return items.flatMap((item) => {
      const product = products.find(({ code }) => code === item.productId);
      return product ? [{ ...item, product }] : [];
    });
  }
}

/** Whether the product may be offered with a cart control. */
export const canBeOrdered = (product: Product) =>
  !!product.available &&
  !product.isRetailOnlyProduct &&
  !product.notPurchasableInApp &&
  !product.butcherHitPromotion &&
  !product.admBundle;

/** A bundle that is offered as a range of products to choose from. */
export const isRangeOffer = (product: Product) => !!product.admBundle && product.admPromotionType === 'bundle';

/** The category that a tap on a bundle leads to. */
export const bundleCategoryOf = (product: Product) => (product.admBundle ? product.admBundleCategoryCode : undefined);

/** The tile only advertises: there is no page behind it. */
export function leadsNowhere(product: Product): boolean {
  const isButcherOffer = !!product.butcherHitPromotion && !!product.isRetailOnlyProduct;
  return isButcherOffer || (product.productType === ProductType.DUMMYPRODUCT && !bundleCategoryOf(product));
}
