import type { CameraPlugin, PermissionStatus } from '@capacitor/camera';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';
import type { CameraPermission } from '../phone.model';
import { ask } from '../screen/system-ui';

export const cameraPermission = remembered<CameraPermission>('camera', 'prompt');

export function setCameraPermission(given: CameraPermission) {
  cameraPermission.value = given;
}

const status = (): PermissionStatus => ({ camera: cameraPermission.value, photos: 'prompt' });

let asking: Promise<void> | undefined;

export async function askForCamera(title: string, message: string) {
  const answer = await ask({ title, message, answers: ['Don’t allow', 'Allow'] });
  if (answer) cameraPermission.value = answer === 'Allow' ? 'granted' : 'denied';
}

export const camera = new NativePlugin<CameraPlugin>('Camera', {
  checkPermissions: status,
  // The system asks once. After that only the settings change the answer.
  async requestPermissions() {
    if (cameraPermission.value === 'prompt') {
      await (asking ??= askForCamera('Allow Vemo to use the camera?', 'The camera is needed to scan barcodes.'));
      asking = undefined;
    }
    return status();
  },
});
