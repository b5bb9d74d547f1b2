/*
 * Builds the notices that stand beside banners and teasers: recalls, update dialogs, the crisis
 * banner and the sitewide banner. They are functions, not constants, because each call picks one
 * language out of say and, where there is a link, puts the caller's origin before the path. The
 * two update dialogs cover versions 0.0.0 to 1.4.99 and 1.5.0 to 1.6.99; the ranges do not
 * overlap, so a version gets one dialog at most, and only the older range sets blockApp.
 */
import type {
  AlertModal,
  CrisisBanner,
  ProductRecall,
  PromotionFields,
  SitewideBanner,
} from '@app/shell/cms/cms.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { say } from '../core/language';
import { pathsOf } from '../pages/information';
import { DELIVERY, QUESTIONS } from '../pages/service.data';
import { emojiUrl } from '../pictures/art';

/**
 * Turns a zero-based index into a position counted from one and sent as a string: index 2 gives
 * "3". Notices that stand alone leave the index out and get "1". Callers here and in the routes
 * pass a name that does not change with the language, so that a promotion keeps the same name for
 * all users.
 */
export const promotionFields = (id: string, name: string, creative: string, index = 0): PromotionFields => ({
  dataPromo_promoInfo_id: id,
  dataPromo_promoInfo_name: name,
  dataPromo_promoInfo_creative: creative,
  dataPromo_promoInfo_position: String(index + 1),
});

/**
 * The text is HTML with paragraphs and bold type, whereas title, name and linkText are plain. The
 * order of the two images matters, since they are told apart by position alone. The batch number
 * is repeated in all four texts and has to be changed in each.
 */
export const recalls = (language: Language, origin: string): ProductRecall[] => [
  {
    title: say(
      'Rückruf: geröstete Erdnüsse',
      'Rappel\u00a0: cacahuètes grillées',
      'Richiamo: arachidi tostate',
      'Recall: roasted peanuts',
    )[language],
    name: say(
      'Erdnüsse, geröstet, 250 g',
      'Cacahuètes grillées, 250 g',
      'Arachidi tostate, 250 g',
      'Roasted peanuts, 250 g',
    )[language],
    text: say(
      '<p>Packungen mit der Losnummer <b>L-2407</b> können nicht deklarierten Sesam enthalten.</p><p>Iss sie bei einer Sesamallergie nicht. Du erhältst den Kaufpreis in jeder Filiale zurück.</p>',
      '<p>Les emballages du lot <b>L-2407</b> peuvent contenir du sésame non déclaré.</p><p>Ne les consommez pas en cas d’allergie au sésame. Tous nos magasins vous les remboursent.</p>',
      '<p>Le confezioni del lotto <b>L-2407</b> possono contenere sesamo non dichiarato.</p><p>Non consumarle in caso di allergia al sesamo. Ti rimborsiamo in tutti i nostri negozi.</p>',
      '<p>Packs from batch <b>L-2407</b> may contain undeclared sesame.</p><p>Do not eat them if you are allergic to sesame. Any of our stores will give you a refund.</p>',
    )[language],
    linkText: say('Fragen und Antworten', 'Questions et réponses', 'Domande e risposte', 'Questions and answers')[
      language
    ],
    url: origin + pathsOf(QUESTIONS)[language],
    // The first is for lists, the second for the recall's own page.
    images: [{ url: emojiUrl('⚠️') }, { url: emojiUrl('🥜') }],
    ...promotionFields('recall-peanuts', 'Rückruf Erdnüsse', 'recall'),
  },
];

/** Only for versions of the past: a dialog at every start would be in everybody's way. */
export const alertModals = (language: Language, origin: string): AlertModal[] => [
  {
    title: say('Bitte aktualisiere Vemo', 'Veuillez mettre Vemo à jour', 'Aggiorna Vemo', 'Please update Vemo')[
      language
    ],
    text: say(
      'Mit dieser Version kannst du nicht mehr einkaufen.',
      'Cette version ne permet plus de faire vos achats.',
      'Con questa versione non puoi più fare la spesa.',
      'You can no longer shop with this version.',
    )[language],
    blockApp: true,
    versionFrom: '0.0.0',
    versionTo: '1.4.99',
  },
  {
    title: say('Es gibt Neues', 'Il y a du nouveau', 'Ci sono novità', 'Something new')[language],
    text: say(
      'Mit der neuen Version kaufst du noch schneller ein.',
      'Avec la nouvelle version, vos achats vont encore plus vite.',
      'Con la nuova versione fai la spesa ancora più in fretta.',
      'The new version makes shopping even quicker.',
    )[language],
    linkText: say('Mehr erfahren', 'En savoir plus', 'Scopri di più', 'Find out more')[language],
    url: origin + pathsOf(QUESTIONS)[language],
    blockApp: false,
    versionFrom: '1.5.0',
    versionTo: '1.6.99',
  },
];

/**
 * Returns the banner in any case; it is the route that checks hasCrisisNotice and leaves it out.
 * The id is given twice, once for the banner itself and once for its promotion fields.
 */
export const crisisBanner = (language: Language, origin: string): CrisisBanner => ({
  id: 'busy-saturday',
  text: say(
    'Die Liefertermine am Samstag sind gefragt.',
    'Les créneaux du samedi sont très demandés.',
    'Le consegne del sabato sono molto richieste.',
    'Saturday delivery slots are in demand.',
  )[language],
  linkText: say('So liefern wir', 'Nos livraisons', 'Come consegniamo', 'How we deliver')[language],
  url: origin + pathsOf(DELIVERY)[language],
  color: 'info',
  ...promotionFields('busy-saturday', 'Liefertermine Samstag', 'crisis-banner'),
});

/**
 * Takes no origin because it has no link. The no-break space keeps CHF and the amount on one line.
 * isClosable is a string here, unlike the boolean blockApp above, so a plain truth test would also
 * accept "false".
 */
export const sitewideBanner = (language: Language): SitewideBanner => ({
  id: 'free-delivery',
  title: say(
    'Gratislieferung ab CHF\u00a0150.–',
    'Livraison offerte dès CHF\u00a0150.–',
    'Consegna gratuita da CHF\u00a0150.–',
    'Free delivery from CHF\u00a0150',
  )[language],
  icon: 'icon-delivery',
  text_color: '#ffffff',
  background_color: '#21702a',
  isClosable: 'true',
});
