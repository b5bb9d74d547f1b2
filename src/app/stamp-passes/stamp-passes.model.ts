import type { DcChannel, DcObjective } from '../coupons/coupons.model';
import type { ProductImage } from '../product/product.model';

/** Not joined, collecting, paused by the customer, finished, and ended early by the retailer. */
export const DspStatus = {
  Open: 'Open',
  Active: 'Active',
  Closed: 'Closed',
  Complete: 'Complete',
  Stopp: 'Stopp',
} as const;
export type DspStatus = keyof typeof DspStatus;

export const DspDisplayStatus = { Visible: 'Visible', Invisible: 'Invisible' } as const;
export type DspDisplayStatus = keyof typeof DspDisplayStatus;

export const DspValidityStatus = {
  Valid: 'Valid',
  EndsSoon: 'EndsSoon',
  EndsToday: 'EndsToday',
  Ended: 'Ended',
} as const;
export type DspValidityStatus = keyof typeof DspValidityStatus;

export const DspSortOption = { Relevance: 'Relevance', Slider: 'Slider' } as const;
export type DspSortOption = keyof typeof DspSortOption;

export const DspAction = { Activate: 'Activate', Deactivate: 'Deactivate', Hide: 'Hide', Unhide: 'Unhide' } as const;
export type DspAction = keyof typeof DspAction;

/** Still ahead, being worked on, reached. */
export const DspLevelStatus = { Open: 'Open', Active: 'Active', Complete: 'Complete' } as const;
export type DspLevelStatus = keyof typeof DspLevelStatus;

export const DspLevelDisplayType = {
  Points: 'Points',
  PointsWithSublevels: 'PointsWithSublevels',
  ProgressBar: 'ProgressBar',
  ProgressBarWithSublevels: 'ProgressBarWithSublevels',
  TextOnly: 'TextOnly',
} as const;
export type DspLevelDisplayType = keyof typeof DspLevelDisplayType;

export const DspIconType = { None: 'none', Trophy: 'trophy', Gift: 'gift' } as const;
export type DspIconType = (typeof DspIconType)[keyof typeof DspIconType];

/** The products of a `Default` pass earn its stamps. Those of any other are its rewards. */
export const DspType = { Default: 'Default', Trophy: 'Trophy' } as const;
export type DspType = keyof typeof DspType;

/** The app takes every type but the first two for a shop code. */
export const DspRewardType = { Dc: 'Dc', Text: 'Text', ShopCode: 'ShopCode' } as const;
export type DspRewardType = keyof typeof DspRewardType;

export const DspRewardValidityStatus = { Valid: 'Valid', Redeemed: 'Redeemed', Expired: 'Expired' } as const;
export type DspRewardValidityStatus = keyof typeof DspRewardValidityStatus;

/** The kind of screen that a pass is shown on. */
export const DspTileType = { New: 'new', Status: 'status', Detail: 'detail' } as const;
export type DspTileType = (typeof DspTileType)[keyof typeof DspTileType];

export const DspErrorType = {
  ServiceNotAvailable: 'DspServiceNotAvailableError',
  Other: 'DspOtherError',
  UnknownResource: 'UnknownResourceError',
} as const;

/** Passes count in the same stores and belong to the same clubs as coupons. */
export type DspChannel = DcChannel;
export type DspObjective = DcObjective;

/** A digital stamp pass. */
export interface Dsp {
  code: string;
  title: string;
  description?: string;
  status: DspStatus;
  displayStatus: DspDisplayStatus;
  validityStatus: DspValidityStatus;
  /** Like 2030-03-31T23:59:59.000+0200. */
  endDate: string;
  channels?: string[];
  objective?: string;
  type?: DspType;
  /** Smaller comes first. */
  priority: number;
  progressScore: number;
  iconType?: DspIconType;
  imageMain?: ProductImage[];
  imageRebate?: ProductImage[];
  logoProduct?: ProductImage[];
  /** For the slider of the details page. */
  images?: ProductImage[];
  isUnread?: boolean;
  levels?: DspLevel[];
  /** Stands in for the progress of a level that has neither points nor a bar. */
  progressText?: string;
  /** HTML. */
  textConditions?: string;
  textRewards?: string;
  /** The minutes that it takes for a purchase to show. */
  updateDuration?: number;
  trackingName?: string;
}

export interface DspLevel {
  code: string;
  title: string;
  description?: string;
  status: DspLevelStatus;
  displayType: DspLevelDisplayType;
  progressMax: number;
  /** Counted within this level. */
  progressValue: number;
  progressText?: string;
  /** By rising value. The first one of a bar is the start of its scale. */
  sublevels?: DspSublevel[];
  iconType?: DspIconType;
}

export interface DspSublevel {
  code: string;
  title: string;
  /** The point of the level at which it is reached. */
  value: number;
  status: DspLevelStatus;
  iconType?: DspIconType;
}

export interface DspReward {
  code: string;
  type: DspRewardType;
  validityStatus: DspRewardValidityStatus;
  /** The code of the coupon, for the type `Dc`. */
  referenceCode?: string;
  title: string;
  description?: string;
  textNote?: string;
  imageMain?: ProductImage[];
  iconType?: DspIconType;
  isUnread?: boolean;
  receivedDate?: string;
  validityEndDate?: string;
  shopCode?: { codeText: string; buttonText?: string; buttonUrl?: string };
}

export interface DspSetStatusPayload {
  code: string;
  action: DspAction;
}

export interface DspListResponse {
  dsp?: Dsp[];
  activeCountCurrent?: number;
}

export interface DspRewardsResponse {
  rewards?: DspReward[];
}
