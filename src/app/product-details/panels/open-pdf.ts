import { ENVIRONMENT } from '@app/core/environment/environment';
import { injectText } from '@common/i18n/text';
import { PdfViewer } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';

/** Shows a document in the phone's own viewer. Resolves when it is shown or has failed, which the viewer tells itself. */
export function injectOpenPdf() {
  const text = injectText();
  const iosTextColor = ENVIRONMENT.IAB_SETTINGS.TINT_COLOR;
  return (url: string) =>
    PdfViewer.open({ url, closeButtonTitle: text('app.general.close'), iosTextColor }).catch(ignore);
}
