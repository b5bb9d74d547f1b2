import { injectText } from '@common/i18n/text';
import { ProductUtils } from '../product-utils';
import type { Product } from '../product.model';

/** The key of the text that explains why a product cannot be ordered; empty when it can. */
export function injectReasonUnavailable() {
  const text = injectText();
  return (product?: Product): string => {
    const key = ProductUtils.GET_REASON_UNAVAILABLE_TEXT_DETAIL(product);
    // The server can name a reason for which there is no text yet.
    return key && text(key) === key ? 'product.fallbackNotAvailable' : key;
  };
}
