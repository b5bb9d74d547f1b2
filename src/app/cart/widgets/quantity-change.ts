import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { AddToCartScenario } from '@app/shell/analytics/analytics.model';
import { AddFastProducts, DeleteFastProducts, UpdateFastProducts } from '../cart.actions';

/**
 * The action that takes a product from the quantity that the cart holds to another one.
 *
 * @param isTyped Whether the customer has typed that other quantity, or else come to it by taps.
 */
export function quantityChange(
  product: Product,
  quantityInCart: number,
  quantity: number,
  context?: ProductListContext,
  isTyped = false,
) {
  const { code: productId, rdeTrackingToken } = product;
  if (quantity === 0) return new DeleteFastProducts({ products: [productId] });

  // The analytics work the difference out from the record, whose own figure dates from when its list was loaded.
  const item = { productId, quantity, product: { ...product, quantityInCart } };
  const source = { context, scenario: AddToCartScenario.AddIndividual, isTyped };
  if (quantityInCart > 0) return new UpdateFastProducts({ updateItems: [item], ...source });
  return new AddFastProducts({ updateItems: [{ ...item, ...(rdeTrackingToken && { rdeTrackingToken }) }], ...source });
}
