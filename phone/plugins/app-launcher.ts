import type { AppLauncherPlugin } from '@capacitor/app-launcher';
import { withoutSecrets } from '@common/recording/without-secrets';
import { NativePlugin } from '../bridge/native-plugin';
import { showNote } from '../screen/system-ui';
import { mapAppFor } from './map-apps';

/** The one sibling app on this phone: its scheme on an iPhone, its package on Android. */
const INSTALLED = /^(zelvo:\/\/|(app:\/\/)?example\.vemo\.zelvo$)/;
const BUILT_IN = /^(https?|mailto|tel|itms-apps|market):/;

const canOpen = (url: string) => INSTALLED.test(url) || BUILT_IN.test(url) || Boolean(mapAppFor(url));

export const appLauncher = new NativePlugin<AppLauncherPlugin>('AppLauncher', {
  canOpenUrl: ({ url }) => ({ value: canOpen(url) }),
  openUrl({ url }) {
    const completed = canOpen(url);
    const opener = mapAppFor(url) ?? 'Another app';
    showNote(`${completed ? `${opener} opens` : 'No app can open'} ${withoutSecrets(url)}`);
    return { completed };
  },
});
