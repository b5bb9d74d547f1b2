import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';

/** The action that opens a page of the more tab. */
export const toMorePage = (path: string) =>
  new NavigateToPage({ route: { url: `/tabs/more/${path}`, routeType: RouteType.Page } });
