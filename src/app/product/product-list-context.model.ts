/** The kind of list or screen in which a product is shown. */
export const ProductListContextType = {
  Other: 'Other',
  ProductListCategory: 'ProductListCategory',
  ProductListOffers: 'ProductListOffers',
  ProductListOrder: 'ProductListOrder',
  ProductListSearchResult: 'ProductListSearchResult',
  ProductListTop: 'ProductListTop',
  ProductListSimilar: 'ProductListSimilar',
  ProductListMatching: 'ProductListMatching',
  ProductListShoppingCart: 'ProductListShoppingCart',
  ProductListUserShoppingList: 'ProductListUserShoppingList',
  ProductListUserShoppingListProductChoice: 'ProductListUserShoppingListProductChoice',
  ProductListUserShoppingListBarcodeScan: 'ProductListUserShoppingListBarcodeScan',
  ProductListUserShoppingListProductSearch: 'ProductListUserShoppingListProductSearch',
  ProductListUserList: 'ProductListUserList',
  ProductListGeneric: 'ProductListGeneric',
  ProductListSlider: 'ProductListSlider',
  ProductListSliderOverlay: 'ProductListSliderOverlay',
  ProductDetail: 'ProductDetail',
  ProductDetailOnUserShoppingList: 'ProductDetailOnUserShoppingList',
  ProductConfigurator: 'ProductConfigurator',
  ProductAddToListOverlay: 'ProductAddToListOverlay',
  ProductSearch: 'ProductSearch',
  DcDetails: 'DcDetails',
  DcDetailsProducts: 'DcDetailsProducts',
  DcAllProducts: 'DcAllProducts',
  DcFilter: 'DcFilter',
  DspDetails: 'DspDetails',
  DspDetailsProducts: 'DspDetailsProducts',
  DspAllProducts: 'DspAllProducts',
} as const;
export type ProductListContextType = (typeof ProductListContextType)[keyof typeof ProductListContextType];

export interface ProductListContext {
  type: ProductListContextType;
  /** Which list of that kind: a slider's id or a category code. */
  id?: string;
  /** What the list belongs to, such as the coupon whose page shows the products. */
  obj?: unknown;
}
