import type { ClipboardPlugin } from '@capacitor/clipboard';
import { ignore } from '@common/utils/ignore';
import { NativePlugin } from '../bridge/native-plugin';

export const copied = { text: '' };

export const clipboard = new NativePlugin<ClipboardPlugin>('Clipboard', {
  write({ string = '' }) {
    copied.text = string;
    // Also into the computer's own, where the browser allows it, so that it can really be pasted.
    navigator.clipboard?.writeText(string).catch(ignore);
  },
});
