import { log } from './bridge/log';
import type { LinkVia, PhoneControls } from './phone.model';
import { platform } from './platform';
import { app, pause, reportBackButton, resume } from './plugins/app';
import { setBiometrics } from './plugins/biometric-prompt';
import { setCameraPermission } from './plugins/camera';
import { facebook } from './plugins/facebook';
import { firebase } from './plugins/firebase';
import { setLocation } from './plugins/geolocation';
import { dismissKeyboard, setKeyboard } from './plugins/keyboard';
import { installGoogleMaps } from './plugins/map-apps';
import { allowPush } from './plugins/marketing-cloud';
import { setConnected } from './plugins/network';
import { dismissLayer } from './screen/layers';

const DELIVER_LINK: Record<LinkVia, (url: string) => void> = {
  plain: (url) => app.emitWhenHeard('appUrlOpen', { url }),
  dynamic: (url) => firebase.emitWhenHeard('deepLinkOpen', { url }),
  deferred: (url) => facebook.emitWhenHeard('deferredDeepLinkOpen', { url }),
};

function openLink(url: string, via: LinkVia = 'plain') {
  resume();
  DELIVER_LINK[via](url);
}

/** The app only hears the button when nothing of the system lies over it. */
function pressBack() {
  if (platform !== 'android') throw new Error('An iPhone has no back button.');
  if (!dismissLayer() && !dismissKeyboard()) reportBackButton();
}

export const controls: PhoneControls = {
  pause,
  resume,
  setConnected,
  openLink,
  pressBack,
  setKeyboard,
  setBiometrics,
  setLocation,
  setCameraPermission,
  allowPush,
  installGoogleMaps,
  log,
};
