/*
 * Reports additions to shopping and custom lists, new lists and entries ticked off. For products
 * and new lists the context decides whether there is an event: when no source is found for it,
 * nothing is reported. LIST_EVENTS covers the analytics actions, SHOPPING_LIST_CHANGES the list
 * feature's own ones; additions of products from both meet in itemAdded, which gets the list type
 * from its caller.
 */
import type { Cart } from '@app/cart/cart.model';
import { AddEntry, UpdateEntries } from '@app/lists/shopping-list/shopping-list.actions';
import type { ProductListContext } from '@app/product/product-list-context.model';
import type { Product } from '@app/product/product.model';
import { TrackAddItemToUserCustomList, TrackListCreate } from '../analytics.actions';
import { UserListType } from '../analytics.model';
import { interactionParametersDcDspFromContext } from '../parameters/coupon-parameters';
import {
  listCreateSource,
  listItemAddSource,
  sourceListParameters,
  userListInteractionParameters,
} from '../parameters/list-parameters';
import { cartIdParameters } from '../parameters/order-parameters';
import { productParameters } from '../parameters/product-parameters';
import { type AnalyticsRecord, on, onEach } from './event-rule';

/**
 * An entry without a product is reported as free text; the context tells from where a product was
 * added.
 */
interface Addition {
  product?: Product;
  context?: ProductListContext;
}

/**
 * Only a context of the shopping cart brings the cart's parameters along; otherwise this is false.
 */
const savedCart = (context: ProductListContext | undefined, cart: Cart | null) =>
  context?.type === 'ProductListShoppingCart' && cartIdParameters(cart);

function itemAdded(
  listType: UserListType,
  { product, context }: Addition,
  cart: Cart | null,
): AnalyticsRecord | undefined {
  const source = listItemAddSource(context);
  const list = sourceListParameters(context);
  // Without a source the result is falsy, and the rule reports nothing.
  return (
    source && [
      'slist_item_add',
      'other',
      productParameters(product, list),
      list,
      userListInteractionParameters(listType, source),
      interactionParametersDcDspFromContext(context, 'slist_item_add'),
      savedCart(context, cart),
    ]
  );
}

function entryAdded(entry: Addition, cart: Cart | null): AnalyticsRecord | undefined {
  // Free text needs no source, so it is reported whatever the context is.
  if (entry.product) return itemAdded(UserListType.ShoppingList, entry, cart);
  return ['slist_textentry_add', 'other', userListInteractionParameters(UserListType.ShoppingList)];
}

function entryCheckedOff(product?: Product): AnalyticsRecord {
  const list = { item_list_name: UserListType.ShoppingList };
  // Milk ticked off is reported with its product and as item, free text without a product and as
  // text_entry.
  return [
    'slist_item_checkoff',
    'other',
    product && productParameters(product, list),
    list,
    userListInteractionParameters(UserListType.ShoppingList, product ? 'item' : 'text_entry'),
  ];
}

export const LIST_EVENTS = [
  on(TrackListCreate, ({ payload: { context } }, { cart }) => {
    const source = listCreateSource(context);
    const interaction = source && userListInteractionParameters(UserListType.CustomList, source);
    return interaction && ['slist_create', 'other', interaction, savedCart(context, cart)];
  }),

  on(TrackAddItemToUserCustomList, ({ payload }, { cart }) => itemAdded(UserListType.CustomList, payload, cart)),
];

/**
 * An entry added as already checked gives no event, whereas in an update checked means ticked off.
 * Updating a checked product, an unchecked product with a known source and an unchecked text gives
 * slist_item_checkoff, slist_item_add and slist_textentry_add.
 */
export const SHOPPING_LIST_CHANGES = [
  on(AddEntry, ({ entry }, { cart }) => !entry.checked && entryAdded(entry, cart)),

  onEach(UpdateEntries, ({ entries, context }, { cart }) =>
    entries.map(({ product, checked }) =>
      checked ? entryCheckedOff(product) : entryAdded({ product, context }, cart),
    ),
  ),
];
