import type { DspIconType, DspLevelDisplayType, DspStatus, DspType } from '@app/stamp-passes/stamp-passes.model';
import type { Trait } from '../catalogue/catalogue.model';
import type { Localized } from '../core/language';

/** What a stamp pass or a game hands out. */
export interface Prize {
  emoji: string;
  title: Localized;
  description: Localized;
  /** Makes it a coupon: the code of one of the coupons' prizes. */
  coupon?: string;
  /** Makes it a code for the shop of collector's rewards. With neither, it is described in words only. */
  isShopCode?: boolean;
}

/** How much has to be collected within a level for a prize. */
export type Goal = [at: number, prize: Prize];

export interface Level {
  displayType: DspLevelDisplayType;
  /** Rising. The last one ends the level, and those before it are its sublevels. */
  goals: Goal[];
}

/** A stamp pass as the shop offers it to everybody. The app gets a `Dsp` made from it and from the customer's book. */
export interface Pass {
  code: string;
  emoji: string;
  title: Localized;
  description: Localized;
  /** One stamp for each article, or one step for each franc that is spent. */
  counts: 'stamps' | 'francs';
  /** The articles that count. With neither a category nor a trait, all do. */
  categoryId?: string;
  trait?: Trait;
  levels: Level[];
  type: DspType;
  iconType: DspIconType;
  channels: string[];
  objective: string;
  /** Counted from the shop's today, so that the samples never run out. Below zero, it has ended. */
  daysLeft: number;
  isNew?: boolean;
  /** The retailer has ended it early. */
  isStopped?: boolean;
}

/** What a customer has done with a pass. */
export interface Card {
  status: typeof DspStatus.Open | typeof DspStatus.Active | typeof DspStatus.Closed;
  /** Over all levels. */
  collected: number;
  isHidden?: boolean;
  isRead?: boolean;
}

export interface EarnedReward {
  code: string;
  prize: Prize;
  at: number;
  /** The code of the customer's copy of the coupon. */
  couponCode?: string;
  isRead?: boolean;
}

export interface StampBook {
  /** By pass code. A pass without a card is open and visible. */
  cards: Map<string, Card>;
  /** Oldest first. */
  rewards: EarnedReward[];
}
