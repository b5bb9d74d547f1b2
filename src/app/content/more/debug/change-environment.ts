import { inject } from '@angular/core';
import { Logout } from '@app/auth/auth.actions';
import { AuthSelectors } from '@app/auth/auth.selectors';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { succeeds } from '@app/shared/loading/load-status';
import { DEFAULT_MIN_PAUSE } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { Store } from '@ngxs/store';

/** Points the app at another server until it restarts. The session ends first, so that no token reaches that server. */
export function injectChangeEnvironment() {
  const store = inject(Store);
  const { bus } = inject(LifecycleService);
  const hasSession = () => store.selectSnapshot(AuthSelectors.hasSession);

  return async (host: string): Promise<void> => {
    if (hasSession()) await succeeds(store.dispatch(new Logout()));
    if (hasSession()) {
      store.dispatch(new DisplayToast({ message: 'app.general.errorOccured' }));
      return;
    }

    Object.assign(ENVIRONMENT.API, { HOST: host });
    Object.assign(ENVIRONMENT.URLS, { HOST: host });
    // As after a resume, the consumers drop what they have and load it again.
    bus.invokeOnAppPaused();
    bus.invokeOnAppReady(false, DEFAULT_MIN_PAUSE);
  };
}
