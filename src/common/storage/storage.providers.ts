import { inject, InjectionToken, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { StateStorageBus } from './state-storage-bus';
import { COMMON_STORAGE_MODULE_OPTIONS, type StorageOptions } from './storage.options';

export const StateDataBusToken = new InjectionToken<StateStorageBus>('StateDataBusToken');

/** Restores every registered state before the first screen and keeps it stored from then on. */
export function provideStorage(options: StorageOptions) {
  return makeEnvironmentProviders([
    { provide: COMMON_STORAGE_MODULE_OPTIONS, useValue: options },
    { provide: StateDataBusToken, useExisting: StateStorageBus },
    provideAppInitializer(() => inject(StateStorageBus).initialize()),
  ]);
}
