import { inject } from '@angular/core';
import { succeeds } from '@app/shared/loading/load-status';
import { Store } from '@ngxs/store';

/** Dispatches and resolves with whether that succeeded. The card services have told the person of a failure. */
export function injectAttempt() {
  const store = inject(Store);
  return (...actions: object[]) => succeeds(store.dispatch(actions));
}
