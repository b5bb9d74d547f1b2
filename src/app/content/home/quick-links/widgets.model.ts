/** One quick link of the home page. */
export interface WidgetItem {
  /** The text key of the tile, and what tells the links apart. */
  labelKey: string;
  /** The text key of its row in the settings. */
  longLabelKey: string;
  /** Chosen by the customer. */
  active: boolean;
  /** Allowed by the way in which the customer is signed in. */
  showInHome: boolean;
  displayConditionsLogout: boolean;
  displayConditionsLoginShop: boolean;
  displayConditionsLoginZelvo: boolean;
  /** When it is new to a stored list, it goes to the front instead of the end. */
  displayOnFirstPositionAfterMerge?: boolean;
  url: string;
  /** `url` lies inside the active tab. */
  relativePath: boolean;
  /** A file in assets/icons. */
  icon: string;
  trackingName: string;
}

export const isOnHomePage = ({ active, showInHome }: WidgetItem) => active && showInHome;
