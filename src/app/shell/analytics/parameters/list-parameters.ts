import type { ProductListContext, ProductListContextType } from '@app/product/product-list-context.model';
import { ListCreateSource, ListItemAddSource, SearchType, UserListType } from '../analytics.model';

type ByContext<T> = Partial<Record<ProductListContextType, T>>;

const byContext =
  <T>(table: ByContext<T>) =>
  (context?: ProductListContext) =>
    context && table[context.type];

const fixedListName = byContext({
  ProductListOrder: 'order',
  ProductListSearchResult: 'search_results',
  ProductListTop: 'top_products',
  ProductListSimilar: 'similar_products',
  ProductListMatching: 'matching_products',
  ProductListShoppingCart: 'cart',
  ProductListUserShoppingList: UserListType.ShoppingList,
  ProductListUserShoppingListProductChoice: 'shoppinglist_productchoice',
  ProductListUserShoppingListProductSearch: 'shoppinglist_productsearch_results',
  ProductListUserList: UserListType.CustomList,
  ProductSearch: 'search_suggest_layer',
  DcDetailsProducts: 'dc_detail_products',
  DcAllProducts: 'dc_all_products',
});

export function listName(context?: ProductListContext): string | undefined {
  const withId = (kind: string) => (context?.id ? `${kind}_${context.id}` : kind);
  switch (context?.type) {
    case 'ProductListCategory':
    case 'ProductListOffers':
    case 'ProductListGeneric':
      return context.id || undefined;
    case 'ProductListSlider':
      return withId('slider');
    case 'ProductListSliderOverlay':
      return withId('slider_overlay');
    default:
      return fixedListName(context);
  }
}

export const sourceListParameters = (context?: ProductListContext) => ({ item_list_name: listName(context) });

export const productListParameters = (list: {
  resultsCount: number;
  searchType: SearchType;
  searchTerm?: string;
  searchTermRaw?: string;
}) => ({
  results_count: list.resultsCount,
  ...(list.searchType !== SearchType.None && {
    search_type: list.searchType,
    search_term: list.searchTerm?.toLowerCase() ?? '',
    search_term_raw: list.searchTermRaw?.toLowerCase() ?? '',
  }),
});

export const userListInteractionParameters = (listType: UserListType, attribute?: string) => ({
  slist_interaction: 1,
  slist_type: listType,
  slist_interaction_attr1: attribute,
});

const userListType = byContext({
  ProductListUserShoppingList: UserListType.ShoppingList,
  ProductListUserList: UserListType.CustomList,
});

export function userListInteractionParametersFromContext(context?: ProductListContext, attribute?: string) {
  const listType = userListType(context);
  return listType && userListInteractionParameters(listType, attribute);
}

export const listCreateSource = byContext({
  ProductAddToListOverlay: ListCreateSource.ItemAdd,
  ProductListOrder: ListCreateSource.OrderToList,
  ProductListUserList: ListCreateSource.MyListPage,
  ProductListShoppingCart: ListCreateSource.SaveCart,
});

export const listItemAddSource = byContext({
  ProductListOrder: ListItemAddSource.OrderToList,
  ProductListCategory: ListItemAddSource.ItemList,
  ProductListSearchResult: ListItemAddSource.ItemList,
  ProductListTop: ListItemAddSource.ItemList,
  ProductListSimilar: ListItemAddSource.ItemList,
  ProductListMatching: ListItemAddSource.ItemList,
  ProductListGeneric: ListItemAddSource.ItemList,
  ProductListSlider: ListItemAddSource.ItemList,
  ProductListSliderOverlay: ListItemAddSource.ItemList,
  ProductSearch: ListItemAddSource.ItemList,
  DcDetailsProducts: ListItemAddSource.ItemList,
  DcAllProducts: ListItemAddSource.ItemList,
  DspDetailsProducts: ListItemAddSource.ItemList,
  DspAllProducts: ListItemAddSource.ItemList,
  ProductListShoppingCart: ListItemAddSource.SaveCart,
  ProductListUserShoppingList: ListItemAddSource.CheckedOffItems,
  ProductListUserShoppingListProductSearch: ListItemAddSource.ShoppingListProductSearch,
  ProductListUserShoppingListProductChoice: ListItemAddSource.TextEntrySearch,
  ProductListUserShoppingListBarcodeScan: ListItemAddSource.Scan,
  ProductDetail: ListItemAddSource.ItemView,
  ProductDetailOnUserShoppingList: ListItemAddSource.ItemView,
  ProductConfigurator: ListItemAddSource.Other,
});
