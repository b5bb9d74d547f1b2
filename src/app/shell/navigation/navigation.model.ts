import type { LoginTriggerType } from '@app/auth/auth.model';
import type { ScreenType } from '../analytics/analytics.model';

export const RouteType = {
  Page: 'page',
  ListPage: 'listPage',
  DetailPage: 'detailPage',
  SearchPage: 'searchPage',
  ShoppingCartPage: 'shoppingCartPage',
  Modal: 'modal',
  InModalNav: 'inModalNav',
  Alert: 'alert',
  ActionSheet: 'action-sheet',
  Popover: 'popover',
  Toast: 'toast',
  Snackbar: 'snackbar',
} as const;
export type RouteType = (typeof RouteType)[keyof typeof RouteType];

/** Search and cart have no button in the tab bar, but stacks of their own. */
export const Tab = {
  Home: 'home',
  Products: 'products',
  Lists: 'lists',
  Offers: 'offers',
  More: 'more',
  Search: 'search',
  ShoppingCart: 'shopping-cart',
} as const;
export type Tab = (typeof Tab)[keyof typeof Tab];

export interface RouteData {
  screenType?: ScreenType;
  /** Entering the route takes its tab's stack back to the first entry. */
  resetStack?: boolean;
  /** The route's code is loaded in the background. */
  preload?: boolean;
  /** Why the login is asked for, on a route that needs one. */
  loginTriggerType?: LoginTriggerType;
  /** The page is replaced at once: it joins no stack and is not reported as a screen. */
  onlyForwards?: boolean;
  /** For an overlay: neither its opening nor its closing is reported as a screen. */
  dontTrackScreen?: boolean;
}

export interface NavigationRoute {
  /** A page's address; for an overlay its screen id, else its tag. */
  url: string;
  routeType?: RouteType;
  data?: RouteData;
  isFromSearchLayout?: boolean;
  isOverlay?: boolean;
  /** Marks the entry as a place to jump back to, and labels the header's link to it. */
  backButtonTitle?: string;
}

export interface TabStack {
  /** Bottom first. */
  routes: NavigationRoute[];
  currentRoute: NavigationRoute | null;
}
