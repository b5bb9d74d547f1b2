import { say } from '../core/language';
import type { Information } from './information';
import type { AppLink } from './layout';

const TO_WINE: AppLink = {
  path: '/c/m_2508',
  label: say('Zum Weinshop', 'Voir les vins', 'Vai all’enoteca', 'Go to the wine shop'),
};

export const WINE_CLUB: Information = {
  emoji: '🍷',
  brand: 'uvalia',
  action: TO_WINE,
  de: {
    path: '/de/weine/vorteile-uvalia.html',
    title: 'Deine Vorteile mit Uvalia',
    sections: {
      Clubpreise: 'Jeden Monat gibt es ausgewählte Weine für Mitglieder günstiger.',
      'Zuerst probieren': 'Von Raritäten und Degustationen erfährst du vor allen anderen.',
    },
  },
  fr: {
    path: '/fr/vins/avantages-uvalia.html',
    title: 'Vos avantages Uvalia',
    sections: {
      'Prix club': 'Chaque mois, les membres profitent d’une sélection de vins à prix réduit.',
      'En avant-première': 'Raretés et dégustations vous sont annoncées avant tout le monde.',
    },
  },
  it: {
    path: '/it/vini/vantaggi-uvalia.html',
    title: 'I tuoi vantaggi Uvalia',
    sections: {
      'Prezzi del club': 'Ogni mese i membri trovano una selezione di vini a prezzo ridotto.',
      'In anteprima': 'Scopri rarità e degustazioni prima di tutti.',
    },
  },
  en: {
    path: '/en/wine/benefits-uvalia.html',
    title: 'Your Uvalia benefits',
    sections: {
      'Club prices': 'Every month, members pay less for a selection of wines.',
      'First to taste': 'You hear of rarities and tastings before anyone else.',
    },
  },
};

export const WINE_EVENTS: Information = {
  emoji: '🥂',
  brand: 'uvalia',
  action: TO_WINE,
  de: {
    path: '/de/weine/events.html',
    title: 'Weinevents',
    sections: {
      'Feierabend-Degustation': 'Jeden ersten Donnerstag im Monat öffnen wir in Zürich sechs Flaschen.',
      Weinmesse: 'Im Herbst triffst du in Bern unsere Winzerinnen und Winzer.',
    },
  },
  fr: {
    path: '/fr/vins/manifestations.html',
    title: 'Événements',
    sections: {
      'Dégustation du soir': 'Chaque premier jeudi du mois, nous ouvrons six bouteilles à Lausanne.',
      'Foire aux vins': 'En automne, rencontrez nos vigneronnes et vignerons à Berne.',
    },
  },
  it: {
    path: '/it/vini/eventi.html',
    title: 'Eventi',
    sections: {
      'Degustazione serale': 'Ogni primo giovedì del mese apriamo sei bottiglie a Lugano.',
      'Fiera del vino': 'In autunno incontri i nostri viticoltori a Berna.',
    },
  },
};

export const VINTAGES: Information = {
  emoji: '🍇',
  brand: 'uvalia',
  action: TO_WINE,
  de: {
    path: '/de/weine/wein-expertise/weinwissen/trinkreife.html',
    title: 'Jahrgänge und Trinkreife',
    sections: {
      'Jung geniessen': 'Leichte Weissweine und Rosés schmecken in den ersten zwei Jahren am besten.',
      'Reifen lassen': 'Kräftige Rotweine gewinnen im kühlen Keller zehn Jahre und länger.',
    },
  },
  fr: {
    path: '/fr/vins/expertise-du-vin/le-vin-dans-tous-ses-etats/maturite.html',
    title: 'Millésimes et maturité',
    sections: {
      'À boire jeunes': 'Les blancs légers et les rosés sont à leur meilleur les deux premières années.',
      'À laisser vieillir': 'Les rouges corsés se bonifient dix ans et plus dans une cave fraîche.',
    },
  },
  it: {
    path: '/it/vini/competenza-enologica/obiettivo-vino/maturita.html',
    title: 'Annate e maturità',
    sections: {
      'Da bere giovani': 'I bianchi leggeri e i rosati danno il meglio nei primi due anni.',
      'Da far invecchiare': 'I rossi corposi migliorano per dieci anni e più in una cantina fresca.',
    },
  },
};
