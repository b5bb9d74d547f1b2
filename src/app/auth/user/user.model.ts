export const TitleCode = { Woman: '0001', Man: '0002', Company: '0003' } as const;

export interface Account {
  customerId: string;
  /** Preferred over `customerId` wherever the customer is tracked. */
  customerCsmId?: string;
  onlineId: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  /** One of `TitleCode`. */
  titleCode?: string;
  defaultAddress?: { postalCode?: string };
  newsletters?: { isSubscribed: boolean }[];
  language?: { isocode: string };
  /** The number of the loyalty card. */
  zelvo?: string;
  vemoEmployeeId?: string;
  /** Member of the family club. */
  kinfolio?: boolean;
  /** Member of the perfumery club. */
  tavrel?: boolean;
  /** Member of the wine club through the loyalty id. */
  uvalia?: boolean;
  /** Member of the wine club through the shop login. */
  uvaliaWithShopLogin?: boolean;
  previouslyLinkedWithZvid?: boolean;
  /** The terms of the loyalty id have changed. */
  userHasNotAcceptedMostRecentAGBError?: boolean;
  /** The shop's terms have changed. */
  shopUserHasNotAcceptedSpecifiedShopAGBVersionError?: boolean;
  /** The privacy statement has changed. */
  userHasNotAcceptedMostRecentDSVError?: boolean;
}

export const AddressType = { NORMAL: 'NORMAL', PICKUP: 'PICKUP' } as const;
export type AddressType = keyof typeof AddressType;

export interface DeliveryAddress {
  id: string;
  addressType: AddressType;
  firstName?: string;
  lastName?: string;
  line1?: string;
  line2?: string;
  postalCode?: string;
  town?: string;
  country?: { name: string };
  /** The store of a pickup address. */
  vstId?: string;
  locationAddressId?: string;
}

/** Whose terms: the loyalty id's, the shop's, or the shop's for an account that was once linked to a loyalty id. */
export const AgbType = { ZVID: 'ZVID', SHOP: 'SHOP', ZVID_UNLINKED: 'ZVID_UNLINKED' } as const;
export type AgbType = keyof typeof AgbType;
