import type { FirebasePlugin } from '@common/plugins/plugins.model';
import { ignore } from '@common/utils/ignore';
import { NativePlugin } from '../bridge/native-plugin';

/** Analytics go no further than the phone's log. */
export const firebase = new NativePlugin<FirebasePlugin, { deepLinkOpen: { url: string } }>('Firebase', {
  logEvent: ignore,
  setScreenName: ignore,
  setUserId: ignore,
  setUserProperty: ignore,
});
