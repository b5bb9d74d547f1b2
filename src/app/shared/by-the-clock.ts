import { computed, inject, Injectable, type Signal, signal } from '@angular/core';
import { AFTER_ANY_PAUSE, type LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';

@Injectable({ providedIn: 'root' })
class ReturnsToApp implements LifecycleConsumer {
  readonly count = signal(0);

  constructor() {
    inject(LifecycleService).registerConsumer(this, AFTER_ANY_PAUSE);
  }

  vemoLifecycleOnAppResumed(): void {
    this.count.update((count) => count + 1);
  }
}

/**
 * A `computed` for what also depends on the time, such as a countdown. It does not tick, but is worked out anew at each
 * return to the app, also without a network.
 */
export function byTheClock<T>(work: () => T): Signal<T> {
  const returns = inject(ReturnsToApp).count;
  return computed(() => {
    returns();
    return work();
  });
}
