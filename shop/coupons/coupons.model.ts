import type { DcStatus } from '@app/coupons/coupons.model';
import type { Rappen, Trait } from '../catalogue/catalogue.model';
import type { Localized } from '../core/language';

/** Per cent off, an amount off, a multiple of the usual points, or so many points on top. */
export type Benefit = { percent: number } | { amount: Rappen } | { times: number } | { points: number };

/** A coupon as the shop offers it to everybody. The app gets a `Dc` made from it and from the customer's wallet. */
export interface Offer {
  code: string;
  emoji: string;
  benefit: Benefit;
  description: Localized;
  /** The categories that it applies to. With neither these nor a trait, it applies to the whole range. */
  categoryIds: string[];
  trait?: Trait;
  minimumSpend?: Rappen;
  productTypes: string[];
  objective: string;
  /** The main one first. */
  channels: string[];
  priority: number;
  /** Counted from the shop's today, so that the samples never run out. */
  daysSinceStart: number;
  daysLeft: number;
  /** How often it can be redeemed. */
  uses: number;
  /** Makes it a group of so many children, each good for one purchase. */
  children?: number;
  isRecommendation?: boolean;
  iconType?: 'trophy' | 'gift';
  /** The words on its brand logo. */
  brand?: string;
  /** Only for customers to whom it was granted. */
  isPrize?: boolean;
}

/** What a customer has done with a coupon or with a child of a group. */
export interface Mark {
  status: DcStatus;
  isHidden?: boolean;
}

export interface Redemption {
  code: string;
  at: number;
  storeName: string;
}

export interface Wallet {
  /** By code. A coupon without a mark is open and visible. */
  marks: Map<string, Mark>;
  /** The prizes that were granted: the code of each customer's copy, and that of its offer. */
  prizes: Map<string, string>;
  /** Oldest first. */
  redemptions: Redemption[];
}
