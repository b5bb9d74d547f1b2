/*
 * Shows a note where a phone would ask for a review; no answer is collected.
 */
import type { RateAppPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { showNote } from '../screen/system-ui';

export const rateApp = new NativePlugin<RateAppPlugin>('RateApp', {
  requestReview: () => showNote('The app store asks for a review of Vemo'),
});
