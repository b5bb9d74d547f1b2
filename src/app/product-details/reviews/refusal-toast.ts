import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';

/** Tells, in the server's words, why a review could not be opened or sent. */
export const refusalToast = ({ message, isOutcomeUnknown }: Partial<RestError>) =>
  new DisplayToast({
    message: isOutcomeUnknown ? 'app.http.outcomeUnknown' : message || 'app.general.errorOccured',
    type: UiHintCssClass.Error,
    dismissButtonLabel: 'app.general.dismiss',
    dismissAfterSeconds: 5,
  });
