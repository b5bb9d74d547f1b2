import type { ProductListContext } from '@app/product/product-list-context.model';
import {
  TrackProductDetailView,
  TrackProductListClick,
  TrackProductListView,
  TrackProductSearchResultListClick,
  TrackProductSearchResultListView,
  TrackProductThreeSixtyImageView,
  TrackRdeComponentView,
  TrackRdeProductClick,
  TrackScanBarcode,
  TrackSearchEvent,
} from '../analytics.actions';
import { type ScreenType, SearchType, UserListType } from '../analytics.model';
import { interactionParametersDcDspFromContext } from '../parameters/coupon-parameters';
import {
  listName,
  productListParameters,
  sourceListParameters,
  userListInteractionParameters,
  userListInteractionParametersFromContext,
} from '../parameters/list-parameters';
import { productParameters } from '../parameters/product-parameters';
import { attributes, CONVERSION, on } from './event-rule';

const shownList = ({ context, listItemCount }: TrackProductListView['payload'], interaction: string) => [
  sourceListParameters(context),
  productListParameters({ resultsCount: listItemCount, searchType: SearchType.None }),
  userListInteractionParametersFromContext(context),
  interactionParametersDcDspFromContext(context, interaction),
];

function searchResult(result: TrackProductSearchResultListView['payload']) {
  const { context, searchTermUsedForSearch: searchTerm, searchTermEnteredByUser: searchTermRaw } = result;
  const searchType = searchTerm === searchTermRaw ? SearchType.StandardSearch : SearchType.SuggestedSearch;
  return [
    sourceListParameters(context),
    productListParameters({ resultsCount: result.listItemCount, searchType, searchTerm, searchTermRaw }),
    userListInteractionParametersFromContext(context),
  ];
}

const clickedProduct = ({ product, context }: TrackProductListClick['payload']) =>
  productParameters(product, sourceListParameters(context));

function recommendation(what: string, context: ProductListContext, screenType: ScreenType) {
  const list = listName(context);
  const name = list ? `RDE | ${screenType} | ${list}` : '';
  return { item_list_name: name, ...attributes(CONVERSION, what, name) };
}

export const PRODUCT_EVENTS = [
  on(TrackProductListView, ({ payload }) => ['view_item_list', 'list', ...shownList(payload, 'view_item_list')]),

  on(TrackProductListClick, ({ payload }) => [
    'select_item',
    'click',
    ...shownList(payload, 'select_item'),
    clickedProduct(payload),
  ]),

  on(TrackProductSearchResultListView, ({ payload }) => ['view_item_list', 'list', ...searchResult(payload)]),

  on(TrackProductSearchResultListClick, ({ payload }) => [
    'select_item',
    'click',
    ...searchResult(payload),
    clickedProduct(payload),
  ]),

  on(TrackProductDetailView, ({ payload }) => ['view_item', 'detail', productParameters(payload.product)]),

  on(TrackProductThreeSixtyImageView, ({ payload }) => ['view_360image', 'other', productParameters(payload.product)]),

  on(TrackRdeComponentView, ({ payload }, { screenType }) => [
    'view_item_list',
    'rde_imp',
    productParameters(payload.products),
    recommendation('RDE Impression', payload.context, screenType),
  ]),

  on(TrackRdeProductClick, ({ payload }, { screenType }) => [
    'select_item',
    'rde_click',
    productParameters(payload.product),
    recommendation('RDE Click', payload.context, screenType),
  ]),

  on(TrackSearchEvent, ({ payload: { searchTerm, isSearchForShoppingListTextEntry: isTextEntry } }) => [
    isTextEntry ? 'slist_textentry_search' : 'search',
    'other',
    { search_term_raw: searchTerm, search_type: SearchType.StandardSearch },
    isTextEntry && userListInteractionParameters(UserListType.ShoppingList),
    isTextEntry && { item_list_name: UserListType.ShoppingList },
  ]),

  on(TrackScanBarcode, ({ payload: { code, product } }) => [
    'scan_barcode',
    'other',
    { barcode: code, scan_result: product ? 'success' : 'failure' },
    product && productParameters(product),
  ]),
];
