import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { wordsFor } from '@app/shared/loading/tell-refusal';

/** Tells, in the server's words, why a review could not be opened or sent. */
export const refusalToast = (failure: Partial<RestError>) =>
  new DisplayToast({
    message: wordsFor(failure, failure.message || 'app.general.errorOccured'),
    type: UiHintCssClass.Error,
    dismissButtonLabel: 'app.general.dismiss',
    dismissAfterSeconds: 5,
  });
