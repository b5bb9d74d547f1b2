import type { Segment } from '@app/shared/tab-swipe/tab-swipe.model';
import type { TutorialData } from '@app/shared/tutorial/tutorial.model';

/** The samples come in German and in French, whose longer words try the layout differently. */
export const say = (de: string, fr: string) => (navigator.language.startsWith('fr') ? fr : de);

export const art = (name: string) => `/assets/illustrations/${name}.webp`;

const segments = (...names: string[]): Segment[] => names.map((name) => ({ id: name.toLowerCase(), name }));

export const DEPARTMENTS = segments(
  say('Mein Vemo', 'Mon Vemo'),
  say('Supermarkt', 'Supermarché'),
  say('Wein', 'Vin'),
  say('Aktionen', 'Actions'),
  say('Haushalt & Tier', 'Ménage & animaux'),
  say('Baby & Kind', 'Bébé & enfant'),
  say('Kosmetik & Gesundheit', 'Beauté & santé'),
  'Inspiration',
);

export const TWO_SEGMENTS = segments(say('Details', 'Détails'), say('Teilen', 'Partager'));

export const PASS_SEGMENTS: Segment[] = [
  { id: 'new', name: say('Neu', 'Nouveau') },
  { id: 'status', name: say('Status', 'Statut'), extraHtml: { nameClass: 'act-number', content: 3 } },
  { id: 'rewards', name: say('Prämien', 'Primes'), extraHtml: { nameClass: 'icon-trophy', content: '' } },
];

export const PRODUCTS = [
  [say('Einkaufskorb aus Weide, geflochten', 'Panier à provisions en osier'), 'basket', '24.90'],
  [say('Basilikum', 'Basilic'), 'seedling', '3.20'],
  [say('Kompass', 'Boussole'), 'compass', '13.95'],
  [say('Klemmbrett', 'Porte-bloc'), 'clipboard', '4.50'],
  [say('Vorhängeschloss', 'Cadenas'), 'locked', '8.40'],
  [say('Kresse', 'Cresson'), 'seedling', '1.75'],
  [say('Picknickkorb', 'Panier de pique-nique'), 'basket', '39.00'],
  [say('Alle Setzlinge', 'Tous les plantons'), 'seedling', '20%'],
].map(([name = '', picture = '', price = ''], index) => ({
  code: String(index),
  name,
  price,
  picture: art(picture),
  tint: `var(--vemo-tint-${(index % 6) + 1})`,
  admBundle: price.endsWith('%'),
}));

/** A slide appends its language to the path; behind "#" that does no harm. */
const slideArt = (name: string) => `${art(name)}#`;

const helpPage = (language: string) => `${location.origin}/${language}/help`;

export const TUTORIALS: TutorialData = {
  lists: [
    {
      title: say('Dein Einkaufszettel', 'Votre liste de courses'),
      description: say(
        'Schreib auf, was du <b>nicht vergessen</b> willst. Der Zettel ist auch in der Filiale dabei.',
        'Notez ce que vous ne voulez <b>pas oublier</b>. La liste vous accompagne aussi en magasin.',
      ),
      imageUrl: slideArt('clipboard'),
    },
    {
      title: say('Gemeinsam einkaufen', 'Faire ses courses à plusieurs'),
      description: say('Teile deine Listen mit der ganzen Familie.', 'Partagez vos listes avec toute la famille.'),
      imageUrl: slideArt('basket'),
      footerLabel: say('Dafür brauchst du ein Konto.', 'Un compte est nécessaire.'),
      linkLabel: say('Mehr erfahren', 'En savoir plus'),
      linkPath: { de: helpPage('de'), fr: helpPage('fr'), it: helpPage('it'), en: helpPage('en') },
    },
    {
      title: say('Alles bereit', 'Tout est prêt'),
      description: say('Leg gleich deine erste Liste an.', 'Créez votre première liste.'),
      imageUrl: '/assets/illustrations/illustrations_noimage_grey.svg',
      linkLabel: say('Ein Link ohne Ziel', 'Un lien sans cible'),
    },
  ],
};
