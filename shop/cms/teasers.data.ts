import { say } from '../core/language';
import { pathsOf } from '../pages/information';
import { WINE_EVENTS } from '../pages/wine.data';
import type { Teaser } from './cms.model';

/** By the last segment of the address that lists them. */
export const TEASERS: Record<string, Teaser[]> = {
  'content-teasers': [
    {
      id: 'harvest',
      title: say('Frisch vom Feld', 'Tout droit des champs', 'Fresco dal campo', 'Fresh from the field'),
      text: say('Das hat jetzt Saison', 'C’est de saison', 'Ora è di stagione', 'In season right now'),
      art: { ground: '#8cc979', emojis: ['🥦', '🥕', '🍅'] },
      link: '/tabs/products/category/m_0100',
    },
    {
      id: 'novelties',
      title: say('Neu im Regal', 'Nouveau en rayon', 'Novità sugli scaffali', 'New on the shelf'),
      text: say('Schon probiert?', 'Déjà goûté\u00a0?', 'Già assaggiato?', 'Tried it yet?'),
      art: { ground: '#8fc3dc', emojis: ['🥭', '🍵', '🍿'] },
      link: '/tabs/products/category/m_1061',
    },
    // Over, so the app has to hide it.
    {
      id: 'picnic',
      title: say('Ab ins Grüne', 'Tous au vert', 'Tutti all’aperto', 'Out into the open'),
      text: say('Alles fürs Picknick', 'Tout pour le pique-nique', 'Tutto per il picnic', 'All you need for a picnic'),
      art: { ground: '#f2b6a6', emojis: ['🧺', '🥖', '🍎'] },
      link: '/tabs/products/category/m_0120',
      days: [-30, -2],
    },
  ],
  'content-teasers-aktionen': [
    {
      id: 'weekly-offers',
      title: say('Aktionen der Woche', 'Actions de la semaine', 'Promozioni della settimana', 'This week’s offers'),
      text: say('Bis zu 33% sparen', 'Jusqu’à 33% de rabais', 'Risparmia fino al 33%', 'Save up to 33%'),
      art: { ground: '#ffa63d', emojis: ['🛍️', '🍓', '🍫'] },
      link: '/tabs/offers/category/m_1011',
    },
  ],
  'content-teasers-uvalia': [
    {
      id: 'rarities',
      title: say('Aus dem Keller', 'De notre cave', 'Dalla cantina', 'From the cellar'),
      text: say('Raritäten entdecken', 'Découvrez nos raretés', 'Scopri le rarità', 'Discover our rarities'),
      art: { ground: '#6f2c5c', emojis: ['🍷', '🍇', '🧀'] },
      link: '/tabs/products/category/m_2511',
    },
    {
      id: 'tastings',
      text: say('Komm zur Degustation', 'Venez déguster', 'Vieni alla degustazione', 'Join a tasting'),
      art: { ground: '#40535e', emojis: ['🥂', '🍾', '🫒'] },
      link: pathsOf(WINE_EVENTS),
    },
  ],
};
