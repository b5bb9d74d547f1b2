import type { DialogPlugin } from '@capacitor/dialog';
import { NativePlugin } from '../bridge/native-plugin';
import { ask } from '../screen/system-ui';

export const dialog = new NativePlugin<DialogPlugin>('Dialog', {
  async alert({ title, message, buttonTitle = 'OK' }) {
    await ask({ title, message, answers: [buttonTitle] });
  },
});
