import { say } from '../core/language';
import type { Information } from './information';

export const LOYALTY_TERMS: Information = {
  emoji: '💳',
  brand: 'zelvo',
  de: {
    path: '/de/ueber-zelvo/agb.mobile.html',
    title: 'Zelvo Teilnahmebedingungen',
    sections: {
      'Punkte sammeln': 'Für jeden Franken deines Einkaufs erhältst du einen Zelvo-Punkt.',
      Austritt: 'Die Teilnahme ist kostenlos. Du kannst sie jederzeit beenden.',
    },
  },
};

export const STAMP_PASSES: Information = {
  emoji: '🏆',
  brand: 'zelvo',
  action: {
    path: '/dsp',
    label: say('Zu den Sammelpässen', 'Voir les cartes à timbres', 'Vai alle raccolte bollini', 'To the stamp passes'),
  },
  de: {
    path: '/de/app-digitale-services/digitale-sammelpaesse.html',
    title: 'Digitale Sammelpässe',
    sections: {
      'So geht es': 'Sammle bei jedem Einkauf Marken. Ist der Pass voll, wartet deine Prämie.',
    },
  },
  fr: {
    path: '/fr/app-digitale-services/digitale-sammelpaesse.html',
    title: 'Cartes à timbres numériques',
    sections: {
      'Le principe': 'Collectez des timbres à chaque achat. Une fois la carte pleine, la prime est à vous.',
    },
  },
  it: {
    path: '/it/app-digitale-services/digitale-sammelpaesse.html',
    title: 'Raccolte bollini digitali',
    sections: {
      'Come funziona': 'Raccogli bollini a ogni acquisto. Quando la tessera è piena, il premio è tuo.',
    },
  },
  en: {
    path: '/en/app-digitale-services/digitale-sammelpaesse.html',
    title: 'Digital stamp passes',
    sections: {
      'How it works': 'Collect stamps whenever you shop. Once the pass is full, the reward is yours.',
    },
  },
};
