import { inject, provideEnvironmentInitializer } from '@angular/core';
import { SETTINGS } from '@app/core/environment/settings';
import { Actions, Store } from '@ngxs/store';

export interface DebugConsole {
  store: Store;
  actions$: Actions;
}

declare global {
  interface Window {
    vemo: DebugConsole;
  }
}

/** Where a deployment asks for it: `vemo.store.dispatch({ type: '[i18n] Change language', language: 'fr' })`. */
export const provideDebugConsole = () =>
  provideEnvironmentInitializer(() => {
    if (SETTINGS.debugConsole) window.vemo = { store: inject(Store), actions$: inject(Actions) };
  });
