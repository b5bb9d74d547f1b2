/*
 * Replaces the share sheet with a dialog that shows what would be sent, its buttons worded in the
 * app's language.
 */
import type { SharePlugin } from '@capacitor/share';
import { inAppLanguage } from '../app-language';
import { NativePlugin } from '../bridge/native-plugin';
import { ask } from '../screen/system-ui';

const WORDS = {
  de: { cancel: 'Abbrechen', send: 'Senden' },
  fr: { cancel: 'Annuler', send: 'Envoyer' },
  it: { cancel: 'Annulla', send: 'Invia' },
  en: { cancel: 'Cancel', send: 'Send' },
};

export const share = new NativePlugin<SharePlugin>('Share', {
  canShare: () => ({ value: true }),
  async share({ text, url, title, dialogTitle }) {
    const { cancel, send } = inAppLanguage(WORDS);
    // Leaves out a missing part, so a lone address gets no empty line above it.
    const message = [text, url].filter(Boolean).join('\n');
    const answer = await ask({ title: dialogTitle || title, message, answers: [cancel, send] });
    // Escape and the back button give no answer, which counts as cancelling too.
    if (answer !== send) throw new Error('Share canceled');
    return {};
  },
});
