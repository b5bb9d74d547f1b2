import { DestroyRef, inject } from '@angular/core';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';

/**
 * Reloads after each login and logout, for as long as the calling component lives. A login happens in a modal, after
 * which no page is entered anew.
 */
export function whenCustomerChanges(reload: () => void): void {
  const lifecycle = inject(LifecycleService);
  const consumer: LifecycleConsumer = {
    vemoLifecycleOnLoginCompleted: (tokenRefresh) => {
      if (!tokenRefresh) reload();
    },
    vemoLifecycleOnPostLogout: () => reload(),
    // The server can refuse to renew a session, which ends it without a logout.
    vemoLifecycleOnLoginFailed: () => reload(),
  };
  lifecycle.registerComponentConsumer(consumer);
  inject(DestroyRef).onDestroy(() => lifecycle.unregisterConsumer(consumer));
}
