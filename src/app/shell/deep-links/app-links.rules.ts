import { ZvidCasLogout } from '@app/auth/auth.actions';
import { LoginType } from '@app/auth/auth.model';
import { GetDeliveryAddresses } from '@app/auth/user/user.actions';
import { GetCart } from '@app/cart/cart.actions';
import { DcTransactionsUpdate, DcUpdate } from '@app/coupons/coupons.actions';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { NavigateToPage } from '../navigation/navigation.actions';
import { RouteType } from '../navigation/navigation.model';
import { beginning, exactly, type LinkRule, path } from './link-rule';

/** A row that opens a route of the app, in which $1 and $2 stand for the link's groups. */
const page = (link: RegExp, route: string): LinkRule => ({
  link,
  act: (app, ...groups) => app._openAppRoute(route.replace(/\$(\d)/g, (_, group: string) => groups[+group - 1] ?? '')),
});

/**
 * Encodes whatever a route or a request would read as more than one value, and keeps what is encoded already. That
 * includes all letters beyond ASCII, since every link has been parsed as an address.
 */
const encodedOnce = (text: string) => text.replace(/[^\w.~%-]/g, (sign) => `%${sign.charCodeAt(0).toString(16)}`);

const _extractRefreshToken = (link: string) =>
  (/[?&#]code=([^&#]*)/.exec(link) ?? /[?&#]refresh_token=([^&#]*)/.exec(link))?.[1] ?? '';

const SIGN_IN_AND_OUT: LinkRule[] = [
  {
    link: beginning('/zvid-login/success'),
    needs: 'ownSignIn',
    act: (app, link) => app.signIn(LoginType.ZelvoId, _extractRefreshToken(link)),
  },
  {
    link: beginning('/register/success'),
    needs: 'ownSignIn',
    act: (app, link) => app.signInAfterRegistration(_extractRefreshToken(link)),
  },
  { link: exactly('/zvid-logout/success'), needs: 'ownAddress', act: (app) => app.finishLogout(LoginType.ZelvoId) },
  { link: exactly('/shop-logout/success'), needs: 'ownAddress', act: (app) => app.finishLogout(LoginType.Shop) },
  { link: exactly('/login-error/cancel'), needs: 'ownAddress', act: (app) => app.closeBrowser(new ZvidCasLogout()) },
  {
    link: exactly('/login-error', '/login-error/invalid_token'),
    act: (app) =>
      app.closeBrowser(new DisplayToast({ message: 'login.error.account.locked', type: UiHintCssClass.Error })),
  },
];

const ACCOUNT: LinkRule[] = [
  {
    link: exactly('/cancel', '/my-account/password-reset/abort', '/my-account/password-change/success'),
    act: (app) => app.closeBrowser(),
  },
  { link: beginning('/my-account/password-reset/e-mail/success?email='), act: (app) => app.closeBrowser() },
  {
    link: exactly('/my-account/new-delivery-address/success'),
    act: (app) => app.closeBrowser(new GetDeliveryAddresses(), new GetCart({ validate: true })),
  },
];

const CHECKOUT: LinkRule[] = [
  {
    link: exactly('/cart'),
    act: (app) =>
      app.closeBrowser(new NavigateToPage({ route: { url: '/shopping-cart', routeType: RouteType.ShoppingCartPage } })),
  },
  {
    link: /^\/cart-error\/([^/?#]+)/,
    act: (app, error) => app.closeBrowser(new GetCart({ validate: false, checkoutErrors: encodedOnce(error) })),
  },
  { link: beginning('/cart-error'), act: (app) => app.closeBrowser() },
  {
    link: /^\/order-confirmation\/([^/?#]+)/,
    act: (app, id) => {
      app._openAppRoute(`/shopping-cart/order-confirmation/${encodedOnce(id)}`);
      app.dispatch(new DcUpdate(), new DcTransactionsUpdate());
    },
  },
  {
    link: /^\/lists\/orders\/([^/?#]+)/,
    act: (app, id) => app._openAppRoute(`/tabs/lists/order-details/${encodedOnce(id)}`),
  },
];

const PAGES: LinkRule[] = [
  ...ENVIRONMENT.DEEPLINKS_STATIC.map(({ DEEPLINK, APP_ROUTE }) => page(path(DEEPLINK), APP_ROUTE)),
  page(exactly('/widget/search'), '/search'),
  page(/^\/search\/s\/(.+)/, '/search-results/s/$1'),
  page(/^\/c\/(.+)\/filter\/([^?]+)/, '/tabs/products/category/$1?query=$2'),
  page(/^(\/[cpr]\/.*)/, '$1'),

  { link: path('/promotions/actions-magazin'), act: (app) => app.openMagazine() },
  page(path('/promotions/offers'), '/tabs/offers'),
  page(/^\/promotions\/(.+)/, '/tabs/offers/category/$1'),
  page(/^\/gewinnspiel\/(.+)/, '/tabs/more/games/game-detail/$1'),
  page(/^\/tessalo/, '/tabs/more/tessalo'),

  page(/^\/dc\/detail\/(.*)/, '/tabs/home/digital-coupons/details/$1'),
  page(/^\/dc\/my-dc/, '/tabs/home/digital-coupons#my-coupons'),
  page(/^\/dc\/redeemed/, '/tabs/home/digital-coupons#redeem-coupons'),
  page(/^\/dc/, '/tabs/home/digital-coupons'),

  page(/^\/dsp\/detail\/(.*)/, '/tabs/home/dsp/details/$1'),
  page(/^\/dsp\/status/, '/tabs/home/dsp?segment=dsp-status'),
  page(/^\/dsp\/rewards/, '/tabs/home/dsp?segment=dsp-rewards'),
  page(/^\/dsp/, '/tabs/home/dsp'),
];

const WEB_PAGES: LinkRule[] = [
  { link: /^(\/open-url-in-system-browser\?url=(.*))/, act: (app, link, url) => app.openInSystemBrowser(url, link) },
  { link: /^\/iab\/(https:\/\/.+)/, act: (app, url) => app.openOwnWebPage(url) },
];

/** For what follows the deep-link path, query included. */
export const APP_LINKS = [...SIGN_IN_AND_OUT, ...ACCOUNT, ...CHECKOUT, ...PAGES, ...WEB_PAGES];
