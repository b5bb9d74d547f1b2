import type { BrowserPlugin } from '@capacitor/browser';
import { ignore } from '@common/utils/ignore';
import { NativePlugin } from '../bridge/native-plugin';
import { openOutside } from './system-browser';

export const browser = new NativePlugin<BrowserPlugin>('Browser', {
  open: openOutside,
  // A tab that was opened without an opener is out of reach.
  close: ignore,
});
