import type { BridgedPlugin } from '../bridge/native-plugin';
import { advertising } from './advertising';
import { androidIntent } from './android-intent';
import { app } from './app';
import { appLauncher } from './app-launcher';
import { biometricPrompt } from './biometric-prompt';
import { browser } from './browser';
import { browserPro } from './browser-pro';
import { camera } from './camera';
import { device } from './device';
import { devicePro } from './device-pro';
import { dialog } from './dialog';
import { facebook } from './facebook';
import { firebase } from './firebase';
import { keyboard } from './keyboard';
import { marketingCloud } from './marketing-cloud';
import { nativeSettings } from './native-settings';
import { network } from './network';
import { persistentStorage } from './persistent-storage';
import { preferences } from './preferences';
import { rateApp } from './rate-app';
import { secureStorage } from './secure-storage';
import { splashScreen } from './splash-screen';
import { statusBar } from './status-bar';
import { systemBrowser } from './system-browser';

export const PLUGINS: BridgedPlugin[] = [
  advertising,
  androidIntent,
  app,
  appLauncher,
  biometricPrompt,
  browser,
  browserPro,
  camera,
  device,
  devicePro,
  dialog,
  facebook,
  firebase,
  keyboard,
  marketingCloud,
  nativeSettings,
  network,
  persistentStorage,
  preferences,
  rateApp,
  secureStorage,
  splashScreen,
  statusBar,
  systemBrowser,
];
