import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { Tab } from '@app/shell/navigation/navigation.model';
import { NAVIGATION } from '@app/shell/navigation/navigation.selectors';
import { NetworkSelectors } from '@common/network/network.selectors';
import { pathOf } from '@common/utils/path-of';
import { Store } from '@ngxs/store';
import { ENVIRONMENT } from '../environment/environment';
import { DisplayToast } from '../notifications/notifications.actions';
import { UiHintCssClass } from '../notifications/notifications.model';

/** Going back is always allowed: the page is still there, and shows what it has. */
function isStillOpen(url: string): boolean {
  const navigation = inject(Store).selectSnapshot(NAVIGATION);
  const isBrowserBack = inject(Router).currentNavigation()?.trigger === 'popstate';
  const pagesToReturnTo = Object.values(Tab).flatMap(
    (tab) => navigation[tab]?.routes.slice(isBrowserBack ? 0 : -1) ?? [],
  );
  return pagesToReturnTo.some((page) => pathOf(page.url) === pathOf(url));
}

const canActivate: CanActivateFn = (_route, { url }) => isStillOpen(url) || OfflineGuard();

function OfflineGuard(): boolean {
  const store = inject(Store);
  const { isOnline, maintenanceMode } = store.selectSnapshot(NetworkSelectors.networkState);
  if (!isOnline) {
    const { message } = ENVIRONMENT.REST_ERRORS[maintenanceMode ? 'MAINTENANCE_MODE' : 'NO_CONNECTION'];
    store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Error, dismissAfterSeconds: 5 }));
  }
  return isOnline;
}

/**
 * To be spread into a route that cannot work without the server. `canLoad` ends the navigation; `canMatch` would go
 * on to the next route instead, and refuse twice where a route stands twice.
 */
export const ONLINE_ONLY = { canLoad: [OfflineGuard], canActivate: [canActivate] };
