/** Another app of the retailer's group. */
export interface VemoApp {
  id: string;
  /** Its URL scheme on iOS. */
  idIos: string;
  /** Its package id. */
  idAndroid: string;
  appUrlAndroid?: string;
  title: string;
  description: string;
  icon: string;
  storeUrlIos: string;
  storeUrlAndroid: string;
}
