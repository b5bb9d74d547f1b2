import type { NativeSettingsPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { pause, resume } from './app';
import { askForCamera } from './camera';

export const nativeSettings = new NativePlugin<NativeSettingsPlugin>('NativeSettings', {
  // The settings are another app, so Vemo is in the background meanwhile and can look again when it returns.
  open() {
    pause();
    void askForCamera('Settings', 'May Vemo use the camera?').then(resume);
  },
});
