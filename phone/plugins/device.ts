import type { DevicePlugin } from '@capacitor/device';
import { NativePlugin } from '../bridge/native-plugin';
import { installationId } from '../memory';
import { platform, tablet } from '../platform';

const MAKES = {
  ios: { manufacturer: 'Apple', osVersion: '18.5', phone: 'iPhone', tablet: 'iPad' },
  android: { manufacturer: 'Android', osVersion: '15', phone: 'Android phone', tablet: 'Android tablet' },
};

export const device = new NativePlugin<DevicePlugin>('Device', {
  getId: () => ({ identifier: installationId('device-id') }),
  getInfo() {
    const make = MAKES[platform];
    const model = tablet.matches ? make.tablet : make.phone;
    return {
      name: `Simulated ${model}`,
      model,
      platform,
      operatingSystem: platform,
      osVersion: make.osVersion,
      manufacturer: make.manufacturer,
      isVirtual: true,
      webViewVersion: /(?:Chrome|Firefox|Version)\/([\d.]+)/.exec(navigator.userAgent)?.[1] ?? '',
    };
  },
});
