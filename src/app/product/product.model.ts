import type { BeefCornerData, CheeseCornerData, CounterConfig, FishCornerData } from './counter.model';
import type { ProductFacts, WineFacts } from './product-facts.model';

export const ProductType = {
  WINEFAIR: 'WINEFAIR',
  /** A placeholder, which can be neither opened nor put on a list. */
  DUMMYPRODUCT: 'DUMMYPRODUCT',
  CATERING: 'CATERING',
  /** Known only to the product information system, not to the online shop. */
  PIM: 'PIM',
} as const;
export type ProductType = (typeof ProductType)[keyof typeof ProductType];

export const ShopInShopType = {
  BEEFCORNER: 'BEEFCORNER',
  CHEESECORNER: 'CHEESECORNER',
  FISHCORNER: 'FISHCORNER',
  FARMERSMARKET: 'FARMERS_MARKET',
  CUTFLOWER: 'CUTFLOWER',
  BAKERY: 'BAKERY',
} as const;
export type ShopInShopType = (typeof ShopInShopType)[keyof typeof ShopInShopType];

export const UsedForEnum = { Large: 'large', Medium: 'medium', Small: 'small' } as const;
export type UsedForEnum = (typeof UsedForEnum)[keyof typeof UsedForEnum];

export const WineRatingBadgeType = {
  RATINGTEXT: 'RATINGTEXT',
  GOLDTEXT: 'GOLDTEXT',
  SILVERTEXT: 'SILVERTEXT',
  STARTEXT: 'STARTEXT',
  GLASTEXT: 'GLASTEXT',
} as const;
export type WineRatingBadgeType = keyof typeof WineRatingBadgeType;

export const ZelvopointsPromotionType = {
  ZELVOPOINTSBONUS: 'ZELVOPOINTSBONUS',
  ZELVOPOINTSMULTIPLIER: 'ZELVOPOINTSMULTIPLIER',
  PAYWITHZELVOCASH: 'PAYWITHZELVOCASH',
} as const;
export type ZelvopointsPromotionType = keyof typeof ZelvopointsPromotionType;

export const ProductsSortOrder = { NameDesc: 'name-asc', CatDesc: 'category' } as const;
export type ProductsSortOrder = (typeof ProductsSortOrder)[keyof typeof ProductsSortOrder];

export interface Price {
  value: number;
  currencyIso: string;
  /** Without the currency: "12.00". */
  formattedValue: string;
}

export interface ProductImage {
  format?: string;
  /** Absolute, or a path on the web host. */
  url: string;
  usedFor: UsedForEnum;
}

export interface ProductVideo {
  /** "YOUTUBE", "VIMEO", or another provider, which is played in a frame. */
  provider: string;
  id: string;
  thumbnails?: ProductImage[];
}

export interface ProductFlag {
  /** "WINE_LABEL" (the text names a picture), "NOVELTY", "dspClosed" (the text is a key), or any promotion. */
  type: string;
  text: string;
}

export interface ZelvopointsPromotion {
  type: ZelvopointsPromotionType;
  amount?: number;
}

export interface CartPromotion {
  text?: string;
  promotionConditionText?: string;
}

/** An activated digital coupon that applies to the product. */
export interface ActiveDcPromotion {
  code: string;
  dcTextDiscount?: string;
  dcTextDescription?: string;
  validityText?: string;
  endDate?: string;
}

export interface WineRatingBadge {
  type: WineRatingBadgeType;
  typeText?: string;
  valueText?: string;
  /** "award--gold", "award--silver", "gambero-rosso", "star" and others. */
  badgeIconClass?: string;
}

export interface ExpertReview {
  headline?: string;
  alias?: string;
  expertImage?: { url?: string };
}

/** The server's product, wherever it appears. A missing field counts as absent, false or empty. */
export interface Product extends Pricing, Promotions, Marks, Availability, Media, Counters, ProductFacts, WineFacts {
  code: string;
  title?: string;
  /** The brand or origin line. */
  originText?: string;
  titleForTracking?: string;
  /** Category names joined by "/", possibly with one at the end. */
  categoryPathForTracking?: string;
  primaryCategory?: { id: string };
  productType?: ProductType;
  content?: string;
  contentUnit?: string;
  netCapacity?: number | string;
  smallBottle?: boolean;
  wine?: boolean;
  subscriptionProduct?: boolean;
  /** Sold only as a whole carton. */
  multipackActive?: boolean;
  /** Set by the recommendation engine, which wants it back when the product is opened or bought. */
  rdeTrackingToken?: string;
  /** What the first tap on the cart control puts into the cart. */
  amountToAdd?: number;
  quantityInCart?: number;
  /** -1 and null mean no limit. */
  maxQuantity?: number | null;
  /** Can be sent as a gift. */
  gift?: boolean;
}

interface Pricing {
  price?: Price;
  /** Only with a price promotion. */
  originalPrice?: Price;
  /** The price of `baseCapacity` `basePriceUnit`. */
  basePrice?: Price;
  baseCapacity?: number | string;
  basePriceUnit?: string;
}

interface Promotions {
  listPromotions?: string[];
  selectedPromotion?: { text?: string };
  zelvoPointsPromotion?: ZelvopointsPromotion;
  onlyOnlinePromotion?: boolean;
  /** The butcher counter's special offer, which is priced by weight and sold in stores only. */
  butcherHitPromotion?: boolean;
  weekPromotion?: boolean;
  weekendPromotion?: boolean;
  blackFridayPromotion?: boolean;
  megaStorePromotion?: boolean;
  /** One line for each step. */
  gradualPromotion?: string[];
  showTrophyMessage?: boolean;
  /** The record stands for a promotion on a range of products, not for one that can be bought. */
  admBundle?: boolean;
  admBundleCategoryCode?: string;
  /** "bundle", "megastore", "uvalia", "newArrival", "supermarket" or "zelvopoints". */
  admPromotionType?: string;
  admBundleDetailInfo?: string;
  /** Set when a promotion does not apply to the cart entry. */
  promotionDeniedText?: string;
  cartPromotion?: CartPromotion;
  activeDcPromotions?: ActiveDcPromotion[];
  promotionDisclaimer?: { productDetail?: string; storeFinder?: string };
}

interface Marks {
  newProduct?: boolean;
  flags?: ProductFlag[];
  uvaliaClubOfferBadge?: boolean;
  wineRatingBadge?: WineRatingBadge;
  wineSelectionBadge?: string;
  energyEfficiencyClass?: string;
  energyEfficiencyClassColor?: string;
  energyEfficiencyImage?: { url: string };
  mustBeCooled?: boolean;
  mustBeRefrigerated?: boolean;
  lactoseFree?: boolean;
  glutenFree?: boolean;
  vegan?: boolean;
  vegetarian?: boolean;
}

interface Availability {
  /** Can be ordered online now. */
  available?: boolean;
  /** Only `false` says that the product has left the range. */
  purchasable?: boolean;
  isRetailOnlyProduct?: boolean;
  notPurchasableInApp?: boolean;
  dummyNotAvailable?: boolean;
  /** "NONE", "OUT_OF_STOCK" or another code of the server. */
  reasonNotAvailable?: string;
  longerDeliveryTime?: boolean;
  legacy?: boolean;
  isMeatBox?: boolean;
  isTurkey?: boolean;
  regionalProduct?: boolean;
  catering?: boolean;
  unavailabeForDate?: boolean;
  unavailabeForPickupLocation?: boolean;
  /** The stock of the stores cannot be told. */
  availabilityUnknown?: boolean;
  hasSimilarProducts?: boolean;
  deliveryRestrictionMessages?: string[];
}

interface Media {
  images?: ProductImage[];
  videos?: ProductVideo[];
  has360Image?: boolean;
  /** From 0 to 5. */
  averageRating?: number;
  numberOfRatings?: number;
  expertReview?: ExpertReview;
  /** HTML. */
  specialInformations?: string;
  /** HTML. */
  tastingNotes?: string;
}

interface Counters {
  shopInShopType?: ShopInShopType;
  /** The counter prepares the product to order. */
  hasShopInShopConfig?: boolean;
  beefCornerData?: BeefCornerData;
  cheeseCornerData?: CheeseCornerData;
  fishCornerData?: FishCornerData;
  /** Set by the app on the products of an order: how they were prepared, for ordering them again. */
  _beefCornerConfig?: CounterConfig;
  _cheeseCornerConfig?: CounterConfig;
  _fishCornerConfig?: CounterConfig;
  boxPortions?: number | string;
  boxContentListView?: string;
}

/** What a page hands to the details page and the configurator, as `productDetailPayload`. */
export interface ProductDetailPayload {
  product: Product;
  reloadFromApi?: boolean;
}

export interface ProductsReply {
  products?: Product[];
}
