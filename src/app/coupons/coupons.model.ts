export const DcStatus = { OPEN: 'OPEN', ACTIVE: 'ACTIVE', NOTICE: 'NOTICE', COMPLETE: 'COMPLETE' } as const;
export type DcStatus = keyof typeof DcStatus;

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

export const DcSortOption = {
  Mydc: 'Mydc',
  OiRtlongest: 'OiRtlongest',
  OiRtshortest: 'OiRtshortest',
  OiNewest: 'OiNewest',
  OiPrio: 'OiPrio',
  Slider: 'Slider',
} as const;
export type DcSortOption = keyof typeof DcSortOption;

export interface DigitalCoupon {
  code: string;
  status?: DcStatus;
  trackingName?: string;
  /** Only on a coupon that bundles others. */
  group?: { children?: DigitalCoupon[] };
}

export interface DcSelection {
  dc: DigitalCoupon;
  /** The coupon's own code unless given. */
  codes?: string[];
}
