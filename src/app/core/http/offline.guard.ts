import { inject } from '@angular/core';
import { NetworkSelectors } from '@common/network/network.selectors';
import { Store } from '@ngxs/store';
import { ENVIRONMENT } from '../environment/environment';
import { DisplayToast } from '../notifications/notifications.actions';
import { UiHintCssClass } from '../notifications/notifications.model';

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
export const ONLINE_ONLY = { canLoad: [OfflineGuard], canActivate: [OfflineGuard] };
