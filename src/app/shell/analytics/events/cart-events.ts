/*
 * Turns cart actions into add, remove, view, checkout and purchase events. The lists differ in how
 * they are read: CART_EVENTS holds analytics actions, CART_CHANGES actions that carry their items
 * and are read once completed, and CART_DELETIONS actions read at dispatch against the cart in the
 * situation. Additions and updates go through changes, where the sign of addedQuantity decides
 * between an addition, a removal and nothing.
 */
import {
  AddFastProductListToCart,
  AddFastProducts,
  type CartUpdate,
  DeleteAllFastProducts,
  DeleteFastProducts,
  DeleteProductWithUndo,
  DeleteUnavailableFastProducts,
  UpdateFastProducts,
} from '@app/cart/cart.actions';
import type { Cart, CartUpdateItemFull } from '@app/cart/cart.model';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { TrackBeginCheckout, TrackCartView, TrackEcommercePurchaseEvent } from '../analytics.actions';
import { AddToCartScenario, ScreenType } from '../analytics.model';
import { interactionParametersDcDspFromContext } from '../parameters/coupon-parameters';
import { sourceListParameters, userListInteractionParametersFromContext } from '../parameters/list-parameters';
import { cartIdParameters, orderConfirmationParameters } from '../parameters/order-parameters';
import { itemParameters, productParameters } from '../parameters/product-parameters';
import { type AnalyticsRecord, on, onEach } from './event-rule';

const removal = ({ product, quantity }: Pick<CartUpdateItemFull, 'product' | 'quantity'>): AnalyticsRecord => [
  'remove_from_cart',
  'remove',
  productParameters(product),
  { quantity },
];

/** Below zero when the cart is to hold less than before. */
function addedQuantity(item: CartUpdateItemFull, isUpdate: boolean): number {
  // What the product in the action says is in the cart; a missing product or count is taken as
  // zero.
  const inCart = item.product?.quantityInCart ?? 0;
  // Undoing a deletion brings back the whole amount, so there is no difference to work out.
  if (item.isUndoDelete) return inCart;
  const atTheCounter = item.beefCornerConfig ?? item.cheeseCornerConfig ?? item.fishCornerConfig;
  // A counter product's quantity comes from its configuration and is not compared with the cart.
  if (atTheCounter) return atTheCounter.quantity;
  // An update carries the new total: with 3 in the cart, 5 gives 2 and 1 gives -2. Other actions
  // carry the amount to add.
  return isUpdate ? item.quantity - inCart : item.quantity;
}

function changes({ updateItems, context, scenario }: CartUpdate, { isUpdate = false } = {}) {
  const list = sourceListParameters(context);
  const way = scenario === AddToCartScenario.AddAll ? 'add_via_list_to_order' : scenario;
  return updateItems.map((item): AnalyticsRecord | false => {
    const quantity = addedQuantity(item, isUpdate);
    // The sign turns here: -2 is reported as a removal of 2.
    if (quantity < 0) return removal({ product: item.product, quantity: -quantity });
    // An unchanged quantity gives false, which onEach filters out.
    return (
      quantity > 0 && [
        'add_to_cart',
        'add',
        productParameters(item.product, { quantity, ...list }),
        { quantity, ...list },
        userListInteractionParametersFromContext(context, way),
        interactionParametersDcDspFromContext(context, 'add_to_cart'),
      ]
    );
  });
}

/**
 * Without a cart the list is empty. Entries marked as deleted are skipped, so emptying the cart
 * does not report them.
 */
const entriesOf = (cart: Cart | null, onlyCategory?: string) =>
  (cart?.categories ?? [])
    .filter(({ code }) => !onlyCategory || code === onlyCategory)
    .flatMap((c) => c.entries)
    .filter(({ isDeleted }) => !isDeleted);

/**
 * The checkout's own screen_type replaces the general one, as later maps win. A purchase without
 * an order confirmation gives no event.
 */
export const CART_EVENTS = [
  on(TrackCartView, ({ payload }) => ['view_cart', 'cart', cartIdParameters(payload.cart)]),

  on(TrackBeginCheckout, (_, { cart }) => [
    'begin_checkout',
    'checkout',
    { screen_type: ScreenType.Checkout },
    cartIdParameters(cart),
  ]),

  on(
    TrackEcommercePurchaseEvent,
    ({ payload: { orderConfirmation: order } }) =>
      order && [
        'purchase',
        'purchase',
        orderConfirmationParameters(order),
        { items: order.orderedProducts?.map(({ product, quantity }) => itemParameters(product, { quantity })) },
      ],
  ),
];

/**
 * DeleteProductWithUndo carries its entry, so it can be read after completion, when the cart may
 * have changed.
 */
export const CART_CHANGES = [
  onEach(AddFastProducts, ({ payload }) => changes(payload)),
  onEach(AddFastProductListToCart, ({ payload }) => changes(payload)),
  onEach(UpdateFastProducts, ({ payload }) => changes(payload, { isUpdate: true })),
  on(DeleteProductWithUndo, ({ payload }) => removal(payload.entry)),
];

/** These actions do not carry what they remove, so the cart has to be read while it still holds it. */
export const CART_DELETIONS = [
  onEach(DeleteAllFastProducts, (_, { cart }) => entriesOf(cart).map(removal)),

  onEach(DeleteUnavailableFastProducts, (_, { cart }) =>
    entriesOf(cart, ENVIRONMENT.CATEGORIES.UNAVAILABLE).map(removal),
  ),

  onEach(DeleteFastProducts, ({ payload }, { cart }) =>
    entriesOf(cart)
      .filter(({ product }) => payload.products.includes(product?.code))
      .map(removal),
  ),
];
