import type { SystemBrowserPlugin } from '@common/plugins/plugins.model';
import { withoutSecrets } from '@common/recording/without-secrets';
import { isWebAddress } from '@common/utils/is-web-address';
import { NativePlugin } from '../bridge/native-plugin';
import { showNote } from '../screen/system-ui';

/** Only web addresses get a tab: any other could run a script or start a program on the developer's machine. */
export function openOutside({ url }: { url: string }) {
  if (isWebAddress(url)) window.open(url, '_blank', 'noopener');
  else showNote(`Another app opens ${withoutSecrets(url)}`);
}

export const systemBrowser = new NativePlugin<SystemBrowserPlugin>('SystemBrowser', { open: openOutside });
