import type { RestError } from '@app/core/http/rest-error.model';
import { catchError, type Observable, throwError } from 'rxjs';

/** The operator for a POST that only asks, or that can be repeated at will: without an answer, nobody need look. */
export const changingNothing = <T>(request$: Observable<T>) =>
  request$.pipe(catchError((failure: RestError) => throwError(() => ({ ...failure, isOutcomeUnknown: undefined }))));
