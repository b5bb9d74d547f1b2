import { TestBed } from '@angular/core/testing';
import { GetTokenFromTempRefreshToken, Logout, ZvidCasLogout } from '@app/auth/auth.actions';
import { LoginType } from '@app/auth/auth.model';
import { GetDeliveryAddresses } from '@app/auth/user/user.actions';
import { USER } from '@app/auth/user/user.selectors';
import { GetCart } from '@app/cart/cart.actions';
import { URLS } from '@app/core/environment/urls';
import { DisplayToast, SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { DcTransactionsUpdate, DcUpdate } from '@app/coupons/coupons.actions';
import { UpdateRatingStatus } from '@app/orders/orders.actions';
import { GameNoPrize, GameRetrievePrize } from '@app/stamp-passes/games/games.actions';
import { PostLogout } from '@common/auth/common-auth.actions';
import { NavController } from '@ionic/angular/nav-controller';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { TrackDeeplinkOpenEvent } from '../analytics/analytics.actions';
import { OpenUrlInSystemBrowser } from '../app/app.actions';
import { APP } from '../app/app.selectors';
import { IabClose, IabInterceptedUrl, IabLoad, IabPostClose } from '../in-app-browser/in-app-browser.actions';
import { IabType } from '../in-app-browser/in-app-browser.model';
import { NavigateToPage } from '../navigation/navigation.actions';
import { DeepLinksService } from './deep-links.service';

const { HOST } = URLS;
const PATH = '/apps/vemo-app';
const LINK = HOST + PATH;

const EFFECTS = [
  ...[IabClose, IabLoad, NavigateToPage, OpenUrlInSystemBrowser, DisplayToast, SetSentryBreadcrumb],
  ...[GetTokenFromTempRefreshToken, Logout, ZvidCasLogout, PostLogout, GetDeliveryAddresses, GetCart],
  ...[DcUpdate, DcTransactionsUpdate, UpdateRatingStatus, GameRetrievePrize, GameNoPrize],
];

const close = new IabClose();
const opens = (url: string) => [new NavigateToPage({ route: { url, routeType: 'page' } }), close];
const logoutPage = (kind: string, type: IabType) =>
  new IabLoad({ url: `${HOST}/en/mobile-app-login/${kind}-logout`, type, invisible: true });
const token = (refresh_token: string, loginType: LoginType) =>
  new GetTokenFromTempRefreshToken({ refresh_token, loginType });

let app: TestApp;
let links: DeepLinksService;
let effects: object[];

beforeEach(async () => {
  app = await startApp();
  vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  links = TestBed.inject(DeepLinksService);
  effects = app.watch(...EFFECTS);
});

/** Actions without fields differ only in their class. */
const described = (actions: object[]) => actions.map((action) => [action.constructor, { ...action }]);
const expectEffects = (expected: object[]) => expect(described(effects.splice(0))).toEqual(described(expected));

/** Waits for the links that are in the queue. */
const settled = () => links._handleDeeplink('about:blank');

describe('links under the deep-link path', () => {
  it.each([
    ['/home/', '/tabs/home'],
    ['/home?x=1', '/tabs/home'],
    ['/p/123/?utm_source=mail', '/p/123?utm_source=mail'],
    ['/lists/orders', '/tabs/lists?segment=orders'],
    ['/lists/orders/42', '/tabs/lists/order-details/42'],
    ['/lists/orders/42/complaint?step=2', '/tabs/lists/order-details/42'],
    ['/lists/orders/42;a=(b)', '/tabs/lists/order-details/42%3ba%3d%28b%29'],
    ['/lists/orders/4ü', '/tabs/lists/order-details/4%C3%BC'],
    ['/widget/search', '/search'],
    ['/search/s/Käse', '/search-results/s/K%C3%A4se'],
    ['/c/m_1/filter/:price:bio?x=1', '/tabs/products/category/m_1?query=:price:bio'],
    ['/c/m_1', '/c/m_1'],
    ['/p/offline/123?x=$1', '/p/offline/123?x=$1'],
    ['/promotions/offers?x=1', '/tabs/offers'],
    ['/promotions/m_7', '/tabs/offers/category/m_7'],
    ['/gewinnspiel/easter?from=poster', '/tabs/more/games/game-detail/easter?from=poster'],
    ['/tessalo/any', '/tabs/more/tessalo'],
    ['/dc/detail/ABC', '/tabs/home/digital-coupons/details/ABC'],
    ['/dc/redeemed', '/tabs/home/digital-coupons#redeem-coupons'],
    ['/dcfoo', '/tabs/home/digital-coupons'],
    ['/dsp/detail/P1', '/tabs/home/dsp/details/P1'],
    ['/dsp/rewards', '/tabs/home/dsp?segment=dsp-rewards'],
  ])('%s opens %s, from whichever host', async (link, route) => {
    expect(await links._handleDeeplink(`https://any.example${PATH}${link}`)).toBeUndefined();
    expectEffects(opens(route));
  });

  it.each<[string, object[]]>([
    ['', []],
    ['/cart?x=1', []],
    ['/cart', [close, new NavigateToPage({ route: { url: '/shopping-cart', routeType: 'shoppingCartPage' } })]],
    ['/cart-error/', [close]],
    ['/cart-error/NoSlot', [close, new GetCart({ validate: false, checkoutErrors: 'NoSlot' })]],
    ['/cart-error/a&sort=b/c?d', [close, new GetCart({ validate: false, checkoutErrors: 'a%26sort%3db' })]],
    [
      '/order-confirmation/7',
      [...opens('/shopping-cart/order-confirmation/7'), new DcUpdate(), new DcTransactionsUpdate()],
    ],
    ['/order-confirmation/../../../tabs', []],
    ['/my-account/password-reset/e-mail/success?email=a@b.ch', [close]],
    ['/my-account/new-delivery-address/success', [close, new GetDeliveryAddresses(), new GetCart({ validate: true })]],
    ['/login-error', [close, new DisplayToast({ message: 'login.error.account.locked', type: 'ui-hint-error' })]],
    ['/login-error/cancel', [close, new ZvidCasLogout(), logoutPage('zvid', IabType.typeZVIDLogout)]],
    ['/shop-logout/success', [close, new PostLogout(LoginType.Shop)]],
    ['/open-url-in-system-browser?url=https://a.ch/?b=%20&c', [new OpenUrlInSystemBrowser('https://a.ch/?b=%20&c')]],
    ['/iab/https://www.localhost/de', [new IabLoad({ url: 'https://www.localhost/de' })]],
    ['/iab/https://notlocalhost/de', []],
    ['/iab/https://localhost.evil.example', []],
    ['/iab/https://localhost@evil.example', []],
    ['/iab/http://localhost', []],
  ])('"%s" does what it says and no more', async (link, expected) => {
    await links._handleDeeplink(LINK + link);
    expectEffects(expected);
  });

  it('hands only web addresses to the system browser', async () => {
    await links._handleDeeplink(`${LINK}/open-url-in-system-browser?url=javascript:alert(1)`);
    expect(effects).toEqual([expect.any(SetSentryBreadcrumb)]);
  });

  it.each([`${LINK}/promotions/actions-magazin`, `${HOST}${URLS.ACTIONS_MAGAZIN.FR}?x=1`])(
    '%s opens the magazine',
    async (url) => {
      await links._handleDeeplink(url);
      const data = { showActionsMagazinePDF: true, openLocationSelectorOnUndefined: true };
      const route = { url: '/tabs/offers', routeType: 'page' } as const;
      expectEffects([new NavigateToPage({ route, options: { state: { data } } }), close]);
    },
  );
});

describe('links that sign in or out', () => {
  const SUCCESS = '/zvid-login/success?code=T';
  const signedIn = [close, token('T', LoginType.ZelvoId)];

  function loadSignInPage() {
    app.store.dispatch(new IabLoad({ url: HOST, type: IabType.typeZVIDLogin }));
    effects.length = 0;
  }

  it.each([
    `https://evil.example${PATH}`,
    `https://evil.example/?x=${LINK}`,
    `${HOST}@evil.example${PATH}`,
    LINK.replace('//', '//evil.example@'),
    `${HOST}/forum${PATH}`,
    `${HOST}/?next=${PATH}`,
    `other://app${PATH}`,
  ])('do not count from %s, and leave the sign-in open', async (prefix) => {
    links.expectSignIn();
    const all = [SUCCESS, '/register/success?code=T', '/zvid-logout/success', '/shop-logout/success'];
    for (const link of [...all, '/login-error/cancel']) expect(await links._handleDeeplink(prefix + link)).toBe('');
    expectEffects([]);

    await links._handleDeeplink(`vemo://app${PATH}${SUCCESS}`);
    expectEffects(signedIn);
  });

  it('sign in once for each sign-in that the app has started', async () => {
    await links._handleDeeplink(LINK + SUCCESS);
    expectEffects([]);

    loadSignInPage();
    app.store.dispatch([new IabInterceptedUrl(LINK + SUCCESS), new IabInterceptedUrl(LINK + SUCCESS)]);
    app.store.dispatch(new IabPostClose());
    await settled();
    expectEffects(signedIn);
  });

  it.each([
    ['the browser was closed', () => app.store.dispatch(new IabPostClose())],
    ['an hour has passed', () => elapse(3_600_000)],
  ])('no longer sign in when %s', async (_, giveUp) => {
    loadSignInPage();
    await settled();
    await Promise.resolve(giveUp());
    await links._handleDeeplink(LINK + SUCCESS);
    expect(effects).not.toContainEqual(expect.any(GetTokenFromTempRefreshToken));
  });

  it('sign in after a registration only when the app has opened it', async () => {
    const registered = `${LINK}/register/success?zipcode=8000&refresh_token=T&x=1`;
    await links._handleDeeplink(registered);
    expectEffects([]);

    loadSignInPage();
    await links._handleDeeplink(registered);
    expectEffects([close, token('T', LoginType.Shop)]);
  });

  it('sign a shop user out before the newly registered one is signed in', async () => {
    loadSignInPage();
    app.patchState(USER, { isLoggedIn: true, loginType: LoginType.Shop });
    await links._handleDeeplink(`${LINK}/register/success?code=X`);
    app.request('/oauth/revoke').flush({ success: true });
    expectEffects([close, new Logout(), logoutPage('shop', IabType.typeShopLogout)]);
    await links._handleDeeplink(`${LINK}/shop-logout/success`);
    expectEffects([close, new PostLogout(LoginType.Shop), token('X', LoginType.Shop)]);
  });
});

describe('other addresses', () => {
  it.each<[string, object[]]>([
    [`${HOST}/de/fr/login`, [close]],
    [`${HOST}/?sessionExpired=true`, [close]],
    [`${HOST}/de/login?next=1`, []],
    ['app://app/game-close', [close]],
    ['app://app/survey-done', [close]],
    ['app://app/survey-completed?stars=5', [new UpdateRatingStatus()]],
    ['app://app/game-retrieve-prize', [new GameRetrievePrize()]],
    ['app://app/game-no-prize', [new GameNoPrize()]],
    ['https://any.example', []],
  ])('%s is no link to the scanner', async (url, expected) => {
    expect(await links._handleDeeplink(url)).toBe('');
    expectEffects(expected);
  });

  it('fails on plain text, and goes on with the next link', async () => {
    const failure = links._handleDeeplink('Gruyère');
    const next = links._handleDeeplink(`${HOST}/de/rezepte/r/77`);
    await expect(failure).rejects.toThrow();
    await next;
    expectEffects(opens('/r/77'));
  });

  it('hands the loyalty programme and payments to their apps', async () => {
    const [loyalty = ''] = URLS.ZELVO_APP_DEEPLINKS;
    const intents = ['intent://payment#Intent;S.code=aB12;end', 'intent://payment#Intent;end'];
    for (const url of [loyalty, 'twint-bank://pay', ...intents]) {
      expect(await links._handleDeeplink(url)).toBeUndefined();
    }
    await elapse();
    expect(bridge.callsOf('AppLauncher.openUrl')).toEqual([
      { url: `${loyalty}?source=app` },
      { url: 'twint-bank://pay' },
    ]);
    expect(bridge.callsOf('AndroidIntent.startActivity')).toEqual([
      { action: 'ch.twint.action.TWINT_PAYMENT', extras: { code: 'aB12', startingOrigin: 'EXTERNAL_WEB_BROWSER' } },
    ]);
  });

  it('leaves a short link to the web when the check fails, and lets no later link overtake it', async () => {
    const isLoading = () => app.store.selectSnapshot(APP).loading;
    app.store.dispatch([new IabInterceptedUrl(`${HOST}/fr/p/123`), new IabInterceptedUrl(`${LINK}/home`)]);
    await vi.waitUntil(isLoading);
    app.passSessionCheck();
    await elapse();
    expectEffects([]);

    app.request('/products/123').flush({}, { status: 500, statusText: 'Broken' });
    await settled();
    expect(isLoading()).toBe(false);
    expectEffects([new OpenUrlInSystemBrowser(`${HOST}/en/p/123?source=app`), ...opens('/tabs/home')]);
  });
});

it('records a campaign only when it is named in full, and cuts the address after cleaning it', async () => {
  const tracked = app.watch(TrackDeeplinkOpenEvent);
  await links._handleDeeplink(`${HOST}/x?utm_campaign=c&utm_source=s`);
  await links._handleDeeplink(
    `${HOST}/x?code=${'S'.repeat(200)}&utm_campaign=c&utm_source=s&utm_medium=m&${'a'.repeat(99)}`,
  );

  const path = '/x?code=[hidden]&utm_campaign=c&utm_source=s&utm_medium=m&'.padEnd(100, 'a');
  expect(tracked.map(({ payload }) => payload)).toEqual([{ path, campaign: 'c', source: 's', medium: 'm' }]);
});

it('takes a dynamic link only once it is resolved', async () => {
  links.listenForDeepLinks();
  await elapse();
  bridge.emit('App.appUrlOpen', { url: `${URLS.FIREBASE_DYNAMIC_LINK_PREFIX}/r/1` });
  bridge.emit('Firebase.deepLinkOpen', {});
  bridge.emit('Firebase.deepLinkOpen', { url: `${LINK}/r/2` });
  await settled();
  expectEffects(opens('/r/2'));
});
