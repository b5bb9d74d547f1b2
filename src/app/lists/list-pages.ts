import { inject } from '@angular/core';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { Store } from '@ngxs/store';

type ListPage = 'shopping-list-product-details' | 'shopping-list-product-chooser' | 'my-list-details';

/** Opens a page of the lists inside the tab that the person is in. */
export function injectOpenListPage() {
  const store = inject(Store);
  return (page: ListPage, id: string, routeType: RouteType = RouteType.DetailPage) => {
    const tab = store.selectSnapshot(NavigationSelectors.activeTab) || Tab.Lists;
    const root = tab === Tab.Lists ? '/tabs/lists' : `/tabs/${tab}/lists`;
    store.dispatch(new NavigateToPage({ route: { url: `${root}/${page}/${encodeURIComponent(id)}`, routeType } }));
  };
}
