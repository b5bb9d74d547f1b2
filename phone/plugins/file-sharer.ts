import type { FileSharerPlugin } from '@common/plugins/plugins.model';
import { inAppLanguage } from '../app-language';
import { NativePlugin } from '../bridge/native-plugin';
import { element } from '../screen/dom';
import { ask } from '../screen/system-ui';

const WORDS = {
  de: { title: 'Datei teilen', cancel: 'Abbrechen', save: 'Speichern' },
  fr: { title: 'Partager le fichier', cancel: 'Annuler', save: 'Enregistrer' },
  it: { title: 'Condividi il file', cancel: 'Annulla', save: 'Salva' },
  en: { title: 'Share file', cancel: 'Cancel', save: 'Save' },
};

/** The only app to share with is the browser's download folder. */
export const fileSharer = new NativePlugin<FileSharerPlugin>('FileSharer', {
  async share({ filename, base64Data, contentType }) {
    const { title, cancel, save } = inAppLanguage(WORDS);
    const answer = await ask({ title, message: filename, answers: [cancel, save] });
    if (answer !== save) throw new Error('Share canceled');
    element('a', { href: `data:${contentType};base64,${base64Data}`, download: filename }).click();
  },
});
