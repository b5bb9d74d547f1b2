import type { AppPlugin, AppState, BackButtonListenerEvent, URLOpenListenerEvent } from '@capacitor/app';
import { NativePlugin } from '../bridge/native-plugin';
import { version } from '../../package.json';
import { button } from '../screen/dom';
import { cover } from '../screen/system-ui';

interface AppEvents {
  appStateChange: AppState;
  appUrlOpen: URLOpenListenerEvent;
  backButton: BackButtonListenerEvent;
}

const inBackground = cover('Vemo is in the background', button('Return to Vemo', resume));
const closed = cover(
  'Vemo was closed',
  button('Start Vemo again', () => location.assign('/')),
);

let isActive = !document.hidden;

export const app = new NativePlugin<AppPlugin, AppEvents>('App', {
  getInfo: () => ({ name: 'Vemo', id: 'example.vemo.app', version, build: '1' }),
  getState: () => ({ isActive }),
  // The app is always started from its icon; links arrive as events.
  getLaunchUrl: () => undefined,
  exitApp() {
    closed.show();
    reportState();
  },
});

export function pause() {
  inBackground.show();
  reportState();
}

export function resume() {
  inBackground.remove();
  reportState();
}

/** As with Capacitor, an app that does not listen gets the web view's own way back, and Ionic hears nothing. */
export function reportBackButton() {
  const canGoBack = (window as { navigation?: { canGoBack: boolean } }).navigation?.canGoBack ?? history.length > 1;
  if (app.isHeard('backButton')) {
    app.emit('backButton', { canGoBack });
    queueMicrotask(() => document.dispatchEvent(new Event('backbutton')));
  } else if (canGoBack) {
    history.back();
  }
}

function reportState() {
  const wasActive = isActive;
  isActive = !document.hidden && !inBackground.shown && !closed.shown;
  if (isActive !== wasActive) app.emit('appStateChange', { isActive });
}

document.addEventListener('visibilitychange', reportState);
