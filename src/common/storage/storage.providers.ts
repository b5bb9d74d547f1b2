import { inject, InjectionToken, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent } from 'rxjs';
import { LifecycleService } from '../lifecycle/lifecycle.service';
import { StateStorageBus } from './state-storage-bus';
import { COMMON_STORAGE_MODULE_OPTIONS, type StorageOptions } from './storage.options';

export const StateDataBusToken = new InjectionToken<StateStorageBus>('StateDataBusToken');

/** Restores every registered state before the first screen and keeps it stored from then on. */
export function provideStorage(options: StorageOptions) {
  return makeEnvironmentProviders([
    { provide: COMMON_STORAGE_MODULE_OPTIONS, useValue: options },
    { provide: StateDataBusToken, useExisting: StateStorageBus },
    provideAppInitializer(() => inject(StateStorageBus).initialize()),
    provideAppInitializer(writeWhenLeaving),
  ]);
}

function writeWhenLeaving(): void {
  const bus = inject(StateStorageBus);
  // After every other consumer, whose hooks may still change a state.
  inject(LifecycleService).registerConsumer(
    { vemoLifecycleOnAppPaused: () => void bus.writeWaiting() },
    { priority: 0 },
  );
  fromEvent(document, 'visibilitychange')
    .pipe(
      filter(() => document.hidden),
      takeUntilDestroyed(),
    )
    .subscribe(() => void bus.writeWaiting());
}
