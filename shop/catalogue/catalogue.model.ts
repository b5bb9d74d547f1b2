import type { FishType } from '@app/product/counter.model';
import type { Product, ShopInShopType } from '@app/product/product.model';
import type { Localized } from '../core/language';

/** Always a whole number, so that sums are exact. */
export type Rappen = number;

export interface Category {
  id: string;
  /** Missing on the top level, and for those outside the tree that only a link leads to. */
  parentId?: string;
  emoji: string;
  name: Localized;
}

export type Unit = 'g' | 'kg' | 'ml' | 'cl' | 'l' | 'piece';

/** Lists do not open what has the mark of the week, so nothing that can be ordered may have it. */
export type Campaign = 'week' | 'weekend' | 'blackFriday' | 'megaStore' | 'butcherHit';

/** From this many pieces on, the whole line is cheaper by so much. */
export interface QuantityDiscount {
  from: number;
  percent: number;
}

export type Unavailability =
  | 'paused'
  | 'outOfSeason'
  | 'discontinued'
  | 'legacy'
  | 'longerDelivery'
  | 'otherRegion'
  | 'meatBox'
  | 'turkey'
  | 'cateringDate'
  | 'cateringPickup'
  | 'announced'
  | 'storesOnly'
  | 'notInApp';

export interface Wine {
  /** Missing for a blend of several years. Wines of one brand and the same grapes are each other's vintages. */
  vintage?: number;
  region: string;
  grapes: string[];
  rating?: Product['wineRatingBadge'];
  /** The text on the medal of the club's own selection. */
  selection?: string;
  label?: 'bio' | 'raritaeten';
  tastingNotes?: Localized;
  specialInformation?: Localized;
  expert?: { alias: string; emoji: string; headline: Localized };
}

/** Stands for a promotion on all articles of a category, and cannot be bought itself. */
export interface Bundle {
  type: 'bundle' | 'megastore' | 'uvalia' | 'newArrival' | 'supermarket' | 'zelvopoints';
  categoryId?: string;
  label: Localized;
  details?: Localized;
}

/** What a row of sample data says with one word. */
export type Trait =
  | 'isNew'
  | 'organic'
  | 'fairTrade'
  | 'regional'
  | 'vegan'
  | 'vegetarian'
  | 'glutenFree'
  | 'lactoseFree'
  | 'chilled'
  | 'frozen'
  /** Its promotion holds for online orders only. */
  | 'onlineOnly'
  /** Sold only to customers whose age is verified. */
  | 'spirits'
  /** Ordered and delivered apart from everything else. */
  | 'wineFair'
  /** Sold only to members of the wine club. */
  | 'clubOnly'
  /** Can be sent as a gift. */
  | 'gift'
  | 'subscription'
  /** The reward of a collecting campaign. */
  | 'trophy'
  | 'catering'
  /** Known from the product information system only: found by its barcode, and in no list. */
  | 'unlisted'
  | 'has360Image';

/** A product as the shop keeps it, in all languages. The app gets a `Product` made from it. */
export interface Article extends Partial<Record<Trait, boolean>> {
  code: string;
  ean: string;
  categoryId?: string;
  emoji: string;
  title: Localized;
  /** The other words that people look for it by, in any language. */
  alsoCalled?: string;
  brand?: string;
  origin: Localized;
  /** At a counter, the usual portion. */
  content: [amount: number, unit: Unit];
  /** What one piece costs today. */
  price: Rappen;
  /** The price before the reduction. */
  originalPrice?: Rappen;
  /** Ascending. */
  quantityDiscounts?: QuantityDiscount[];
  /** Loyalty points on top: so many for each piece, or a multiple of the usual ones. */
  points?: { bonus: number } | { times: number } | { payWithCash: true };
  campaign?: Campaign;
  bundle?: Bundle;
  /** Pieces left for online orders. Missing when there are plenty. */
  stock?: number;
  /** Sold only in multiples of this. */
  packSize?: number;
  /** Why it cannot be ordered, other than by having run out. */
  unavailable?: Unavailability;
  deliveryRestriction?: Localized;
  rating?: { average: number; count: number };
  shopInShop?: ShopInShopType;
  fishType?: FishType;
  box?: { portions: number; contents: Localized };
  wine?: Wine;
  energyClass?: 'A' | 'B' | 'C' | 'D' | 'E' | 'F' | 'G';
  /** Further pictures after the first. */
  moreEmojis?: string[];
  video?: { provider: string; id: string };
}
