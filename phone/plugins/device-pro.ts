import type { DeviceProPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { platform, tablet } from '../platform';

const MODEL_IDENTIFIERS = {
  ios: { phone: 'iPhone14,7', tablet: 'iPad13,18' },
  android: { phone: 'sdk_phone64', tablet: 'sdk_tablet64' },
};

export const devicePro = new NativePlugin<DeviceProPlugin>('DevicePro', {
  modelIdentifier: () => ({ modelIdentifier: MODEL_IDENTIFIERS[platform][tablet.matches ? 'tablet' : 'phone'] }),
  ringerMode: () => ({ ringerMode: 'normal' }),
  canVibrate: () => ({ canVibrate: !tablet.matches }),
  getLanguageCode: () => ({ value: new Intl.Locale(navigator.language).language }),
});
