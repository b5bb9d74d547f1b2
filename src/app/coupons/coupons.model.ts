import type { ProductImage } from '../product/product.model';

/** Available, activated, marked as a favourite, used up. */
export const DcStatus = { OPEN: 'OPEN', ACTIVE: 'ACTIVE', NOTICE: 'NOTICE', COMPLETE: 'COMPLETE' } as const;
export type DcStatus = keyof typeof DcStatus;

/** What an activation button shows: the coupon's status, or that a change of it is under way. */
export const DcStatusProgress = {
  ...DcStatus,
  PROGRESSTOACTIVE: 'PROGRESSTOACTIVE',
  PROGRESSTOINACTIVE: 'PROGRESSTOINACTIVE',
} as const;
export type DcStatusProgress = keyof typeof DcStatusProgress;

export const DcDisplayStatus = { VISIBLE: 'VISIBLE', INVISIBLE: 'INVISIBLE' } as const;
export type DcDisplayStatus = keyof typeof DcDisplayStatus;

export const DcValidityStatus = { VALID: 'VALID', ENDSSOON: 'ENDSSOON', ENDSTODAY: 'ENDSTODAY' } as const;
export type DcValidityStatus = keyof typeof DcValidityStatus;

export const DcAction = {
  Activate: 'Activate',
  Deactivate: 'Deactivate',
  Favorite: 'Favorite',
  Unfavorite: 'Unfavorite',
  Hide: 'Hide',
  Unhide: 'Unhide',
} as const;
export type DcAction = keyof typeof DcAction;

export const DcFilterType = { ShowHidden: 'show_hidden', Objective: 'objective', ProductType: 'product_type' } as const;
export type DcFilterType = (typeof DcFilterType)[keyof typeof DcFilterType];

/** `Mydc` and `Slider` order the app's own lists; the server offers the others to the customer. */
export const DcSortOption = {
  Mydc: 'Mydc',
  OiRtlongest: 'OiRtlongest',
  OiRtshortest: 'OiRtshortest',
  OiNewest: 'OiNewest',
  OiPrio: 'OiPrio',
  Slider: 'Slider',
} as const;
export type DcSortOption = keyof typeof DcSortOption;

/** An objective is the loyalty programme itself (ZZL) or one of its clubs: family, perfumery, wine. */
export const ObjectiveCode = { ZKFL: 'ZKFL', ZTAV: 'ZTAV', ZUA: 'ZUA', ZZL: 'ZZL' } as const;

/** The app's own channels. The others are store formats and brands of the retailer's group. */
export const ChannelCode = { Supermarket: 'VEMO', Online: 'VEMO@HOME' } as const;

export const DcErrorType = {
  MaxActivationsReached: 'DcMaxActivationsReachedError',
  ServiceNotAvailable: 'DcServiceNotAvailableError',
  NotFound: 'DcNotFoundError',
  Other: 'DcOtherError',
} as const;

/** The additional property of a refused activation that tells how many places are free. */
export const REMAINING_ACTIVATIONS_KEY = 'allowedRemainingActivationCount';

export const DEFAULT_ACTIVE_COUNT_MAX = 20;

/** Its `format` is "default", "list", "detail" or "medium", and its `url` is absolute. */
export type DcImage = ProductImage;

/** What a coupon and its redemption both show. */
export interface DcFace {
  code: string;
  /** The badge: "trophy", "gift" or "none". */
  iconType?: string;
  imageMain?: DcImage[];
  imageRebate?: DcImage[];
  textDiscountAmount?: string;
  textDiscountUnit?: string;
  textDescription?: string;
  textConditionShort?: string;
}

/** A digital coupon. */
export interface Dc extends DcFace {
  status?: DcStatus;
  displayStatus?: DcDisplayStatus;
  validityStatus?: DcValidityStatus;
  /** Like 2026-03-31T23:59:59.000+0200. All dates share one offset, so they can be compared as text. */
  startDate?: string;
  endDate?: string;
  /** Smaller comes first. */
  priority?: number;
  isRecommendation?: boolean;
  isNew?: boolean;
  trackingName?: string;
  logoProduct?: DcImage[];
  /** HTML. */
  textCondition1?: string;
  textCondition2?: string;
  textConditionRemainingUseCount?: string;
  redeemCount?: number;
  redeemCountMax?: number;
  channels?: string[];
  channelMain?: string;
  objective?: string;
  productTypes?: string[];
  /** Only on a coupon that bundles others. */
  group?: DcGroup;
}

export interface DcGroup {
  children?: Dc[];
  countActive?: number;
}

/** A redeemed coupon. */
export interface DcTransaction extends DcFace {
  redeemDate?: string;
  redeemStoreName?: string;
  redeemText?: string;
}

export interface DcProductType {
  code: string;
  name: string;
  /** The German name, under which analytics counts it in every language. */
  nameTracking: string;
}

export interface DcChannel extends DcProductType {
  image?: DcImage[];
}

export type DcObjective = DcChannel;

export interface DcFilterOptions {
  channels: DcChannel[];
  objectives: DcObjective[];
  productTypes: DcProductType[];
}

export interface DcSortOptionItem {
  code: DcSortOption;
  name: string;
}

/** An empty selection lets every coupon pass. */
export interface DcFilterSortSettings {
  /** Lists the hidden coupons instead of the visible ones. */
  showHiddenCoupons: boolean;
  selectedObjectives: string[];
  selectedProductTypes: string[];
  selectedSortOption: DcSortOption;
}

/** The coupon that was acted on, and the codes that the request is for: its own, or those of children of its group. */
export class DcSelection {
  constructor(
    readonly dc: Dc,
    readonly codes: string[] = [dc.code],
  ) {}
}

export interface DcSetStatusPayload {
  dcSelection: DcSelection;
  action: DcAction;
}

export interface DcError {
  errorType?: string;
  message?: string;
  additionalProperties?: { key: string; value: string }[];
}

export interface DcListResponse {
  dc?: Dc[];
  activeCountCurrent?: number;
  activeCountMax?: number;
  sortOptions?: DcSortOptionItem[];
  filterOptions: DcFilterOptions;
}

export interface DcActionResponse {
  /** The coupons as the server now has them; a changed child comes inside its group. */
  dc?: Dc[];
  errors?: DcError[];
}

export interface DcTransactionsResponse {
  transactions?: DcTransaction[];
}
