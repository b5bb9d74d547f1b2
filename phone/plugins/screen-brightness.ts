import type { ScreenBrightnessPlugin } from '@capacitor-community/screen-brightness';
import { NativePlugin } from '../bridge/native-plugin';

/** From 0 to 1. The page is not dimmed with it, or every colour of the app would look wrong. */
export const display = { brightness: 0.4 };

export const screenBrightness = new NativePlugin<ScreenBrightnessPlugin>('ScreenBrightness', {
  getBrightness: () => display,
  setBrightness: ({ brightness }) => void (display.brightness = brightness),
});
