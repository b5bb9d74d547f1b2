import { controls } from '../controls';
import type { CameraPermission } from '../phone.model';
import { cameraPermission } from '../plugins/camera';
import { pushSwitch } from '../plugins/marketing-cloud';
import { element } from '../screen/dom';
import { choice, toggleSwitch } from './fields';

const CAMERA: Record<CameraPermission, string> = {
  prompt: 'Camera: ask',
  granted: 'Camera allowed',
  denied: 'Camera off',
};

export const permissionsPanel = () =>
  element(
    'details',
    { className: 'card' },
    element('summary', {}, 'Camera and push'),
    choice('Camera permission', CAMERA, cameraPermission.value, controls.setCameraPermission),
    toggleSwitch('Push notifications', pushSwitch.value, controls.allowPush),
  );
