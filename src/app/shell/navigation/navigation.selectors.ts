import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';
import type { NavigationRoute, Tab, TabStack } from './navigation.model';

/** A tab's stack is absent until the tab is first entered. */
export interface NavigationStateModel extends Partial<Record<Tab, TabStack>> {
  activeTab: Tab | '';
  /** Each tab once, the one entered last at the end. */
  tabsHistory: Tab[];
  /** What was asked for and has not been reached yet. */
  tmpRoute?: NavigationRoute | null;
  currentRoute?: NavigationRoute | null;
  androidHardwareBackButtonDisabled?: boolean;
}

export const NAVIGATION = new StateToken<NavigationStateModel>('navigation');

const activeRoutes = (navigation: NavigationStateModel) =>
  navigation.activeTab ? (navigation[navigation.activeTab]?.routes ?? []) : [];

const fields = createPropertySelectors<NavigationStateModel>(NAVIGATION);

export class NavigationSelectors {
  static readonly activeTab = fields.activeTab;

  /** The page or overlay on top. */
  @Selector([NAVIGATION])
  static currentRoute(navigation: NavigationStateModel) {
    return activeRoutes(navigation).at(-1) ?? null;
  }

  /** The page on top, whatever overlays cover it. */
  @Selector([NAVIGATION])
  static currentPage(navigation: NavigationStateModel) {
    return activeRoutes(navigation).findLast(({ isOverlay }) => !isOverlay) ?? null;
  }

  @Selector([NAVIGATION])
  static backButtonTitle(navigation: NavigationStateModel) {
    return activeRoutes(navigation).findLast(({ backButtonTitle }) => backButtonTitle)?.backButtonTitle ?? null;
  }

  /** Nothing lies behind the screen but the phone's own. */
  @Selector([NAVIGATION])
  static isAtStart(navigation: NavigationStateModel) {
    return (
      navigation.activeTab === 'home' && activeRoutes(navigation).length <= 1 && navigation.tabsHistory.length <= 1
    );
  }
}
