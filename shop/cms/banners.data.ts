/*
 * Lists the banners as plain data, from which cms.routes.ts makes both the JSON replies and the
 * addresses of the pictures. Texts go through say in the order German, French, Italian, English. A
 * link given as a string reaches the app as it stands, while one from pathsOf holds a path per
 * language and gets the origin of the request put before it. Where days is missing, the schedule
 * falls back to three days ago until eleven days ahead. Each id becomes part of a picture route,
 * so it must be unique: Fastify refuses to register the same route twice.
 */
import { say } from '../core/language';
import { pathsOf } from '../pages/information';
import { DELIVERY } from '../pages/service.data';
import { WINE_CLUB } from '../pages/wine.data';
import type { Banner } from './cms.model';

/**
 * The order counts: a banner's index plus one is sent as its promotion position, so strawberries
 * reports "1" and moving an entry renumbers those after it. An articleCode brings a price label
 * only if the article is found and has an original price; otherwise the words are set lower, as in
 * a banner without one. Set lightText on dark grounds, since it turns the words white. The spec
 * expects exactly one banner that is over and one not yet due, and it tests the first filter link
 * and the first search link it meets, here those of organic and pasta.
 */
export const BANNERS: Banner[] = [
  {
    id: 'strawberries',
    kicker: say('Diese Woche', 'Cette semaine', 'Questa settimana', 'This week'),
    headline: say(
      'Erdbeeren,\nheute gepflückt',
      'Des fraises\ncueillies ce matin',
      'Fragole\nraccolte oggi',
      'Strawberries,\npicked today',
    ),
    art: { ground: '#ff8b00', emojis: ['🍓', '🍓', '🌿'] },
    articleCode: '123',
    link: '/product/details/123',
    linkType: 'INAPP',
  },
  {
    id: 'breakfast',
    kicker: say('Aus der Bäckerei', 'De la boulangerie', 'Dalla panetteria', 'From the bakery'),
    headline: say(
      'Ofenfrisch\nzum Zmorge',
      'Tout chauds\ndès le matin',
      'Appena sfornati\nper colazione',
      'Oven-fresh\nfor breakfast',
    ),
    art: { ground: '#bfe0ee', emojis: ['🥐', '☕', '🫐'] },
    articleCode: '1015',
    link: '/tabs/products/category/m_0120',
    linkType: 'INAPP',
  },
  {
    id: 'welcome',
    kicker: say('Neu bei Vemo?', 'Première visite\u00a0?', 'Prima volta da Vemo?', 'New to Vemo?'),
    headline: say(
      'Wir bringen dir\nden Markt heim',
      'Le marché vient\nchez vous',
      'Il mercato\na casa tua',
      'The market,\nat your door',
    ),
    art: { ground: '#b9e2a8', emojis: ['🧺', '🥕', '🥦'] },
    link: pathsOf(DELIVERY),
    displayCondition: 'USERLOGGEDOUT',
  },
  {
    id: 'coupons',
    kicker: say('Nur für dich', 'Rien que pour vous', 'Solo per te', 'Just for you'),
    headline: say(
      'Deine neuen\nBons sind da',
      'Vos nouveaux\nbons sont là',
      'Ecco i tuoi\nnuovi buoni',
      'Your new\ncoupons are in',
    ),
    art: { ground: '#0a5ca8', emojis: ['🎁', '🎟️', '✨'] },
    lightText: true,
    link: '/tabs/home/digital-coupons',
    linkType: 'INAPP',
    displayCondition: 'USERLOGGEDIN',
  },
  {
    id: 'organic',
    kicker: say('Früchte und Gemüse', 'Fruits et légumes', 'Frutta e verdura', 'Fruit and vegetables'),
    headline: say(
      'Knackig frisch\nund alles Bio',
      'Bien croquants\net tout bio',
      'Croccanti\ne tutte bio',
      'Crisp, fresh\nand all organic',
    ),
    art: { ground: '#fbe3a1', emojis: ['🥑', '🍋', '🌿'] },
    link: '/c/m_0100/filter/label:organic',
  },
  {
    id: 'game',
    kicker: say('Gewinnspiel', 'Jeu-concours', 'Concorso', 'Prize game'),
    headline: say(
      'Jeden Tag eine\nneue Chance',
      'Chaque jour une\nnouvelle chance',
      'Ogni giorno una\nnuova occasione',
      'A new chance\nevery day',
    ),
    art: { ground: '#21702a', emojis: ['🏆', '🍐', '🍀'] },
    lightText: true,
    link: '/tabs/more/games/game-detail/FRUIT?ccmp=home-banner',
    linkType: 'INAPP',
  },
  {
    id: 'pasta',
    kicker: say('Schnell gekocht', 'Vite prêt', 'Pronto in un attimo', 'Ready in no time'),
    headline: say('Heute gibt’s\nSpaghetti', 'Ce soir,\ndes spaghettis', 'Stasera\nspaghetti', 'Spaghetti\ntonight'),
    art: { ground: '#f8cfc4', emojis: ['🍝', '🍅', '🌿'] },
    link: '/search/s/spaghetti',
  },
  {
    id: 'wine-club',
    kicker: say('Uvalia Weinclub', 'Club de vin Uvalia', 'Club del vino Uvalia', 'Uvalia wine club'),
    headline: say(
      'Gute Weine,\ngute Gesellschaft',
      'Bons vins,\nbonne compagnie',
      'Buoni vini,\nbuona compagnia',
      'Good wine,\ngood company',
    ),
    art: { ground: '#6f2c5c', emojis: ['🍷', '🧀', '🍇'] },
    lightText: true,
    link: pathsOf(WINE_CLUB),
    linkType: 'EXTERNAL',
  },
  // The app has to hide these two: one is over, the other not yet due.
  {
    id: 'barbecue',
    kicker: say('Nur kurze Zeit', 'Durée limitée', 'Solo per poco', 'For a short time'),
    headline: say('Alles für\nden Grill', 'Tout pour\nle gril', 'Tutto per\nla griglia', 'All set for\nthe barbecue'),
    art: { ground: '#f8cfc4', emojis: ['🥩', '🌽', '🔥'] },
    link: '/tabs/products/category/m_0130',
    linkType: 'INAPP',
    days: [-21, -7],
  },
  {
    id: 'chocolate',
    kicker: say('Süsse Wochen', 'Semaines gourmandes', 'Settimane golose', 'Sweet weeks'),
    headline: say('Zeit für\nSchokolade', 'Place au\nchocolat', 'È tempo di\ncioccolato', 'Time for\nchocolate'),
    art: { ground: '#f3dcbd', emojis: ['🍫', '🍪', '🥜'] },
    link: '/tabs/products/category/m_0150',
    linkType: 'INAPP',
    days: [7, 21],
  },
];
