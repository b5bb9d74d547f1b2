import { inject } from '@angular/core';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { type NavigationRoute, type RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { Store } from '@ngxs/store';

/** Opens pages. A page finds the `data` with `injectHandOver()`. */
export function injectOpenPage() {
  const store = inject(Store);

  function open(route: NavigationRoute, data?: object): void {
    const options = { animationDirection: 'forward' as const, ...(data && { state: { data } }) };
    store.dispatch(new NavigateToPage({ route, options }));
  }

  /** For the pages that exist under every tab: opens theirs under the tab that the person is in. */
  function openInTab(path: string, routeType: RouteType, data?: object): void {
    const tab = store.selectSnapshot(NavigationSelectors.activeTab) || Tab.Home;
    // The pages of the lists stand directly under their own tab.
    const isAtHome = path.startsWith(`${tab}/`);
    open({ url: isAtHome ? `/tabs/${path}` : `/tabs/${tab}/${path}`, routeType }, data);
  }

  return { open, openInTab };
}
