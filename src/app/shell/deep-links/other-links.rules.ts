import { URLS } from '@app/core/environment/urls';
import { UpdateRatingStatus } from '@app/orders/orders.actions';
import { GameNoPrize, GameRetrievePrize } from '@app/stamp-passes/games/games.actions';
import { IabClose } from '../in-app-browser/in-app-browser.actions';
import { anyOf, beginning, type LinkRule } from './link-rule';

const WEB_LOGIN = new RegExp(`^${anyOf(URLS.HOST)}/(?:(?:de|fr|it|en)/)*(?:login|\\?sessionExpired=true)$`);
const MAGAZINE = new RegExp(`^[^?]*${anyOf(...Object.values(URLS.ACTIONS_MAGAZIN))}(?:\\?|$)`);

/** A row for what a web page tells the app. It opens nothing, so as a scanned code it counts as unknown. */
const signal = (link: RegExp, Action: new () => object): LinkRule => ({
  link,
  act: (app) => app.dispatch(new Action()),
  result: '',
});

/** For whole addresses that lack the deep-link path. */
export const OTHER_LINKS: LinkRule[] = [
  { link: /\/(c|p|r)\/([\w-]+)/, act: (app, kind, id) => app.openShortLink(kind, id) },

  { link: beginning(...URLS.ZELVO_APP_DEEPLINKS), act: (app, url) => app.openLoyaltyApp(url) },
  { link: beginning(URLS.TWINT_URL_SCHEME_IOS), act: (app, url) => app.openOtherApp(url) },
  { link: beginning(URLS.TWINT_URL_SCHEME_ANDROID), act: (app, url) => app.startTwintPayment(url) },

  signal(WEB_LOGIN, IabClose),
  signal(beginning(URLS.GAMES_URL_SCHEME_CLOSE, URLS.GAMES_URL_SCHEME_CANCEL), IabClose),
  signal(beginning(URLS.GAMES_URL_SCHEME_RETRIEVE_PRIZE), GameRetrievePrize),
  signal(beginning(URLS.GAMES_URL_SCHEME_NO_PRIZE), GameNoPrize),
  signal(beginning(URLS.RATING_ORDER_URL_FORM_DONE), IabClose),
  signal(beginning(URLS.RATING_ORDER_URL_FORM_COMPLETED), UpdateRatingStatus),

  { link: MAGAZINE, act: (app) => app.openMagazine() },
];
