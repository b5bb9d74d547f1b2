import { inject } from '@angular/core';
import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { Store } from '@ngxs/store';
import { type Observable, tap } from 'rxjs';

/** The operator that shows a failure in the server's own words, and passes it on. */
export function injectTellRefusal() {
  const store = inject(Store);
  const tell = ({ message }: RestError) =>
    store.dispatch(new DisplayToast({ message: message || 'general.error.modal.description' }));
  return <T>(request$: Observable<T>) => request$.pipe(tap({ error: tell }));
}
