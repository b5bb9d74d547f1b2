import type { CanActivateFn } from '@angular/router';
import { injectTextsAreRead } from '@common/i18n/text';
import { nextTask } from '@common/utils/next-task';

/** No page is drawn before its texts have been read. Asked only at a start, where the page gets a task of its own. */
export const whenTextsAreRead: CanActivateFn = async () => {
  await injectTextsAreRead()();
  await nextTask();
  return true;
};
