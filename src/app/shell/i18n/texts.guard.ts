import type { CanActivateFn } from '@angular/router';
import { injectTextsAreRead } from '@common/i18n/text';

/** No page is drawn before its texts have been read. Asked only at a start. */
export const whenTextsAreRead: CanActivateFn = async () => {
  await injectTextsAreRead()();
  return true;
};
