/*
 * Gathers the phone's plugins into one list, so that a single import gives them all. Loading it
 * also runs every plugin module, and some act at once: the splash screen goes onto the phone's
 * screen, the keyboard starts to follow the focus, the network state is worked out and the storage
 * database begins to open. What the plugins remember or share stays in their own modules; the list
 * holds only the finished objects.
 */
import type { BridgedPlugin } from '../bridge/native-plugin';
import { advertising } from './advertising';
import { androidIntent } from './android-intent';
import { app } from './app';
import { appLauncher } from './app-launcher';
import { biometricPrompt } from './biometric-prompt';
import { browser } from './browser';
import { browserPro } from './browser-pro';
import { calendar } from './calendar';
import { camera } from './camera';
import { clipboard } from './clipboard';
import { device } from './device';
import { devicePro } from './device-pro';
import { dialog } from './dialog';
import { facebook } from './facebook';
import { fileSharer } from './file-sharer';
import { firebase } from './firebase';
import { diagnostic, geolocation } from './geolocation';
import { keyboard } from './keyboard';
import { marketingCloud } from './marketing-cloud';
import { nativeSettings } from './native-settings';
import { network } from './network';
import { pdfViewer } from './pdf-viewer';
import { persistentStorage } from './persistent-storage';
import { preferences } from './preferences';
import { rateApp } from './rate-app';
import { screenBrightness } from './screen-brightness';
import { secureStorage } from './secure-storage';
import { share } from './share';
import { splashScreen } from './splash-screen';
import { statusBar } from './status-bar';
import { systemBrowser } from './system-browser';

/**
 * `diagnostic` and `geolocation` come from the same module; the others have one each. An import
 * alone runs a plugin's module but does not put it in this list.
 */
export const PLUGINS: BridgedPlugin[] = [
  advertising,
  androidIntent,
  app,
  appLauncher,
  biometricPrompt,
  browser,
  browserPro,
  calendar,
  camera,
  clipboard,
  device,
  devicePro,
  diagnostic,
  dialog,
  facebook,
  fileSharer,
  firebase,
  geolocation,
  keyboard,
  marketingCloud,
  nativeSettings,
  network,
  pdfViewer,
  persistentStorage,
  preferences,
  rateApp,
  screenBrightness,
  secureStorage,
  share,
  splashScreen,
  statusBar,
  systemBrowser,
];
