/*
 * Covers the phone's screen from the moment this module loads until the app hides the splash or a
 * timer does.
 */
import type { SplashScreenPlugin } from '@capacitor/splash-screen';
import { NativePlugin } from '../bridge/native-plugin';
import { box, lettering } from '../screen/dom';
import { screen } from '../screen/screen';
import { appIcon } from '../screen/system-ui';

const splash = screen.appendChild(box('splash', appIcon(), lettering('', 'Vemo')));

let autoHiding: number | undefined;

function hide() {
  clearTimeout(autoHiding);
  splash.remove();
}

export const splashScreen = new NativePlugin<SplashScreenPlugin>('SplashScreen', {
  show({ autoHide = true, showDuration = 3000 } = {}) {
    // Without this, the timer of an earlier `show` could end the new one too soon.
    clearTimeout(autoHiding);
    // Appending an element that is already there moves it to the end, after whatever was added
    // since.
    screen.append(splash);
    if (autoHide) autoHiding = window.setTimeout(hide, showDuration);
  },
  hide,
});
