import { DestroyRef, inject } from '@angular/core';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';

/**
 * Reloads when the person returns to the app and the caller's page is on screen, for as long as the calling component
 * lives. That page is not entered anew. A cached load runs only if the pause was long enough for it.
 */
export function whenBackInApp(reload: () => void): void {
  const lifecycle = inject(LifecycleService);
  const consumer: LifecycleConsumer = { vemoLifecycleOnAppReady: () => reload() };
  lifecycle.registerComponentConsumer(consumer);
  inject(DestroyRef).onDestroy(() => lifecycle.unregisterConsumer(consumer));
}
