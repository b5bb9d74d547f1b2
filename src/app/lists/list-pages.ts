import { injectOpenPage } from '@app/shared/open-page';
import { RouteType } from '@app/shell/navigation/navigation.model';

type ListPage = 'shopping-list-product-details' | 'shopping-list-product-chooser' | 'my-list-details';

/** Opens a page of the lists inside the tab that the person is in. */
export function injectOpenListPage() {
  const { openInTab } = injectOpenPage();
  return (page: ListPage, id: string, routeType: RouteType = RouteType.DetailPage) =>
    openInTab(`lists/${page}/${encodeURIComponent(id)}`, routeType);
}
