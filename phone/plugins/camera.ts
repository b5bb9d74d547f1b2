import type { CameraPermissionState, CameraPlugin, PermissionStatus } from '@capacitor/camera';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';
import { ask } from '../screen/system-ui';

const permission = remembered<CameraPermissionState>('camera', 'prompt');

const status = (): PermissionStatus => ({ camera: permission.value, photos: 'prompt' });

let asking: Promise<void> | undefined;

export async function askForCamera(title: string, message: string) {
  const answer = await ask({ title, message, answers: ['Don’t allow', 'Allow'] });
  if (answer) permission.value = answer === 'Allow' ? 'granted' : 'denied';
}

export const camera = new NativePlugin<CameraPlugin>('Camera', {
  checkPermissions: status,
  // The system asks once. After that only the settings change the answer.
  async requestPermissions() {
    if (permission.value === 'prompt') {
      await (asking ??= askForCamera('Allow Vemo to use the camera?', 'The camera is needed to scan barcodes.'));
      asking = undefined;
    }
    return status();
  },
});
