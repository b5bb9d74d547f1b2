export interface Account {
  customerId: string;
  /** Preferred over `customerId` wherever the customer is tracked. */
  customerCsmId?: string;
  onlineId: string;
  /** "0001" a woman, "0002" a man, "0003" a company. */
  titleCode?: string;
  defaultAddress?: { postalCode?: string };
  newsletters?: { isSubscribed: boolean }[];
  language?: { isocode: string };
  /** Member of the family club. */
  kinfolio?: boolean;
  /** Member of the wine club. */
  uvalia?: boolean;
}
