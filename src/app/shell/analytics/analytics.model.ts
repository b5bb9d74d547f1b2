/** These values end up in the analytics reports, spelling and all. */

export const ScreenType = {
  Home: 'home',
  Category: 'category',
  List: 'list',
  Detail: 'detail',
  Cart: 'cart',
  Login: 'login',
  Checkout: 'checkout',
  Purchase: 'purchase',
  Registration: 'registration',
  Search: 'search',
  Content: 'content',
  Campaign: 'campaign',
  Account: 'account',
  Service: 'service',
  DigitaleBons: 'digitale_bons',
  DigitaleSammelpaesse: 'digitale_sammelpaesse',
  Other: 'other',
  Cards: 'cards',
  Offers: 'offers',
} as const;
export type ScreenType = (typeof ScreenType)[keyof typeof ScreenType];

export const SearchType = {
  None: 'none',
  StandardSearch: 'standard_search',
  SuggestedSearch: 'suggested_search',
} as const;
export type SearchType = (typeof SearchType)[keyof typeof SearchType];

export const AddToCartScenario = {
  AddIndividual: 'add_individual',
  AddAll: 'add_all',
} as const;
export type AddToCartScenario = (typeof AddToCartScenario)[keyof typeof AddToCartScenario];

export const ListCreateSource = {
  ItemAdd: 'via_slist_item_add',
  MyListPage: 'via_mylist_page',
  OrderToList: 'via_order_to_list',
  SaveCart: 'via_save_cart',
} as const;
export type ListCreateSource = (typeof ListCreateSource)[keyof typeof ListCreateSource];

export const ListItemAddSource = {
  Other: 'other',
  TextEntrySearch: 'via_textentry_search',
  ShoppingListProductSearch: 'via_slist_product_search',
  ItemList: 'via_item_list',
  ItemView: 'via_item_view',
  CheckedOffItems: 'via_checkedoff_items',
  OrderToList: 'via_order_to_list',
  SaveCart: 'via_save_cart',
  Scan: 'via_scan',
} as const;
export type ListItemAddSource = (typeof ListItemAddSource)[keyof typeof ListItemAddSource];

export const UserListType = {
  ShoppingList: 'shopping_list',
  CustomList: 'my_list',
  Other: 'other',
} as const;
export type UserListType = (typeof UserListType)[keyof typeof UserListType];

export const FloodlightCategory = {
  Login: 'login',
  AppStart: 'appstart',
} as const;
export type FloodlightCategory = (typeof FloodlightCategory)[keyof typeof FloodlightCategory];

export const GamesTrackingSource = {
  Banner: 'Vemo App Banner',
  MoreMenuPoint: 'Vemo App Menuepunkt',
  GameOverview: 'Gewinnspiel Menue',
} as const;
export type GamesTrackingSource = (typeof GamesTrackingSource)[keyof typeof GamesTrackingSource];

export const GamesTrackingLabel = {
  GameHeaderPlay: 'Headerbild - Jetzt teilnehmen',
  GameLinkPlay: 'Link - Jetzt teilnehmen',
  GameLinkPlayWithoutParticipation: 'Ohne Gewinnchance spielen',
  GameLinkMoreInfo: 'Zur Webseite Wechseln',
  GameMoreMenuPoint: 'Gewinnspiel',
  GamesBanner: 'Gewinnspiel',
} as const;
export type GamesTrackingLabel = (typeof GamesTrackingLabel)[keyof typeof GamesTrackingLabel];

export const gamesInteractionAttribute = 'Zizerize2020';

export const CardChargeStatus = {
  Start: 'start',
  Submit: 'submit',
  Choose: 'choose',
  Abort: 'abort',
} as const;
export type CardChargeStatus = (typeof CardChargeStatus)[keyof typeof CardChargeStatus];

export const CardChargeMethod = {
  Choose: 'choose',
  Zelvopunkte: 'zelvopunkte',
  AtRegister: 'atRegister',
  Giftcard: 'giftcard',
} as const;
export type CardChargeMethod = (typeof CardChargeMethod)[keyof typeof CardChargeMethod];

export const CardAddStatus = {
  Start: 'start',
  Scan: 'scan',
  Manual: 'manual',
  Error: 'error',
  Success: 'success',
  OtherFormat: 'otherFormat',
} as const;
export type CardAddStatus = (typeof CardAddStatus)[keyof typeof CardAddStatus];

export const CardAddSubStatus = {
  NoCardFound: 'noCardFound',
  DiscountCardAddFail: 'discountCardAddFail',
  DiscountCardAddSuccess: 'discountCardAddSuccess',
  GiftcardAddSuccess: 'giftcardAddSuccess',
  GiftcardAddFailGeneric: 'giftcardAddFailGeneric',
  InvalidCardFormat: 'InvalidCardFormat',
} as const;
export type CardAddSubStatus = (typeof CardAddSubStatus)[keyof typeof CardAddSubStatus];

export const InteractionType = {
  Navigation: 'navigation',
} as const;
export type InteractionType = (typeof InteractionType)[keyof typeof InteractionType];

export const NavigationArea = {
  BrandHeader: 'Brand Header',
  Schnelleinstiege: 'Schnelleinstiege',
  OnPageNavigation: 'On PageNavigation',
  MainFooter: 'Main Footer',
  ProductDetailTabs: 'Productdetail Tabs',
  ListTabs: 'List Tabs',
  MainNavigation: 'Main Navigation',
  SubHeader: 'Sub Header',
} as const;
export type NavigationArea = (typeof NavigationArea)[keyof typeof NavigationArea];

export const FacetSearchCategory = {
  Produktliste: 'Produktliste',
  Schnelleinstiege: 'Schnelleinstiege',
} as const;
export type FacetSearchCategory = (typeof FacetSearchCategory)[keyof typeof FacetSearchCategory];

export const FacetSearchSection = {
  AvailableOnline: 'availableOnline',
  Sortierung: 'Sortierung',
  Marke: 'Marke',
  SichtbareSchnelleinstiege: 'Sichtbare Schnelleinstiege',
  Label: 'Label',
} as const;
export type FacetSearchSection = (typeof FacetSearchSection)[keyof typeof FacetSearchSection];
