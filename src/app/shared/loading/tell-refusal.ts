import { inject } from '@angular/core';
import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { Store } from '@ngxs/store';
import { type Observable, tap } from 'rxjs';

/**
 * What to tell of a failure. When nothing says what became of a change, that comes before any other words, since whoever
 * tries again could pay, order or file twice.
 */
export const wordsFor = <Words>({ isOutcomeUnknown }: Partial<RestError>, otherwise: Words) =>
  isOutcomeUnknown ? 'app.http.outcomeUnknown' : otherwise;

/**
 * The operator for a service's request: tells its failure and passes it on.
 *
 * @param messages The app's own words for some error types; the others are told in the server's.
 * @param fallback For a failure without words. Without it, such a failure is not told.
 */
export function injectTellRefusal(messages: Record<string, string>, fallback?: string) {
  const store = inject(Store);
  const tell = (failure: RestError) => {
    const message = wordsFor(failure, messages[failure.errorType] ?? (failure.message || fallback));
    if (message) store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Error }));
  };
  return <T>(request$: Observable<T>) => request$.pipe(tap({ error: tell }));
}
