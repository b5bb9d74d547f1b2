import type { AdvertisingPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { installationId } from '../memory';

export const advertising = new NativePlugin<AdvertisingPlugin>('Advertising', {
  getAdvertisingIdentifier: () => ({ advertisingIdentifier: installationId('advertising-id') }),
});
