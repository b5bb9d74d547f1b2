import type { AndroidIntentPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { platform } from '../platform';
import { showNote } from '../screen/system-ui';

export const androidIntent = new NativePlugin<AndroidIntentPlugin>('AndroidIntent', {
  startActivity({ action }) {
    if (platform !== 'android') throw new Error('An iPhone knows no intents.');
    showNote(`Another app takes over: ${action}`);
  },
});
