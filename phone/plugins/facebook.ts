import type { FacebookPlugin } from '@common/plugins/plugins.model';
import { NativePlugin } from '../bridge/native-plugin';
import { remembered } from '../memory';

const logsEvents = remembered('advertising.log-events', true);
const collectsId = remembered('advertising.collect-id', true);

export const facebook = new NativePlugin<FacebookPlugin, { deferredDeepLinkOpen: { url: string } }>('Facebook', {
  getAutoLogAppEventsEnabled: () => ({ enabled: logsEvents.value }),
  setAutoLogAppEventsEnabled({ enabled }) {
    logsEvents.value = enabled;
  },
  setAdvertiserIDCollectionEnabled({ enabled }) {
    collectsId.value = enabled;
  },
});
