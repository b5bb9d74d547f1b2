import { inject } from '@angular/core';
import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { Store } from '@ngxs/store';
import { type Observable, tap } from 'rxjs';

/**
 * The operator for a service's request: tells its failure and passes it on. When nothing says what became of a change,
 * it tells that instead of a failure, since whoever tries again could pay, order or file twice.
 *
 * @param messages The app's own words for some error types; the others are told in the server's.
 * @param fallback For a failure without words. Without it, such a failure is not told.
 */
export function injectTellRefusal(messages: Record<string, string>, fallback?: string) {
  const store = inject(Store);
  const tell = (failure: RestError) => {
    const message = failure.isOutcomeUnknown
      ? 'app.http.outcomeUnknown'
      : (messages[failure.errorType] ?? (failure.message || fallback));
    if (message) store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Error }));
  };
  return <T>(request$: Observable<T>) => request$.pipe(tap({ error: tell }));
}
