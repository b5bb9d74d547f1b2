import type { Page } from '@playwright/test';
import type { LinkVia } from '../phone/phone.model';
import type { App } from './support/app';
import { openLogin } from './support/login';
import { expect, provoke, test } from './support/test';

const LINK = '/apps/vemo-app';
const SIGN_IN = '[Auth] get oAuth token with temporary refresh_token from ZV-ID Login';
const POST_LOGOUT = '[CommonAuth] post logout';

const openLink = (page: Page, url: string, via: LinkVia = 'plain') =>
  page.evaluate(([address, way]) => window.phone.openLink(address, way), [url, via] as const);

const loadInBrowser = (app: App, path: string, options = {}) =>
  app.dispatch({ type: '[IAB] load url', options: { url: app.origin + path, ...options } });

// Its link is the way into a web page.
test.use({ hasCrisisNotice: true });

async function openDeliveryPage(page: Page) {
  await page.getByRole('button', { name: 'Ganze Meldung' }).click();
  await page.getByRole('button', { name: 'Mehr erfahren' }).click();
}

for (const platform of ['ios', 'android']) {
  test.describe(`on ${platform}`, () => {
    test.beforeEach(({ app }) => app.open(`/?platform=${platform}`));

    test('a web page hands control back: the browser closes and the page opens', async ({ app, page }) => {
      await openDeliveryPage(page);
      await expect(app.webPage.getByRole('heading', { name: 'So liefern wir' })).toBeVisible();
      await expect(app.inAppBrowser.getByRole('button', { name: 'Abbrechen' })).toBeVisible();
      expect(await app.state('inAppBrowser')).toMatchObject({ visible: true });

      await app.webPage.getByRole('link', { name: 'Zu den Aktionen' }).click();
      await expect(app.inAppBrowser).toBeHidden();
      await app.expectPage('/tabs/offers');
      expect(await app.state('inAppBrowser')).toMatchObject({ visible: false });
    });

    test('a short link opens in the app only what the app can show', async ({ app, page }) => {
      await openLink(page, `${app.origin}/fr/p/2020`, 'dynamic');
      await openLink(page, `${app.origin}/c/m_0999`, 'deferred');
      await expect
        .poll(() => app.phoneCalls('SystemBrowser', 'open'))
        .toEqual([{ url: `${app.origin}/de/p/2020?source=app` }, { url: `${app.origin}/de/c/m_0999?source=app` }]);
      await app.expectPage('/tabs/home');

      await loadInBrowser(app, '/de/agb.mobile.html');
      await expect(app.inAppBrowser).toBeVisible();
      await openLink(page, `${app.origin}/de/p/123`);
      await app.expectPage('/product/details/123');
      await expect(app.inAppBrowser).toBeHidden();
      expect(await app.state('app')).toMatchObject({ loading: false });
    });

    test('the unseen logout page ends the session', async ({ app }) => {
      await loadInBrowser(app, '/de/mobile-app-login/zvid-logout', { type: 'zvid_logout', invisible: true });
      await expect.poll(() => app.actions(POST_LOGOUT)).toMatchObject([{ extra: 'ZelvoId' }]);
      await expect.poll(() => app.phoneCalls('BrowserPro', 'clearCookies')).toHaveLength(1);
      expect(await app.phoneCalls('BrowserPro', 'open')).toEqual([]);
    });

    test('only the answer to its own sign-in signs in', async ({ app, page }) => {
      provoke(page, /^400 POST .*\/oauth\/token/);
      await openLink(page, `${app.origin}${LINK}/zvid-login/success?code=unasked`);
      await loadInBrowser(app, '/de/agb.mobile.html', { type: 'zvid_login' });
      await openLink(page, `https://evil.example/?x=${app.origin}${LINK}/zvid-login/success?code=foreign`);
      await openLink(page, `${app.origin}${LINK}/zvid-login/success?code=own`);
      await expect(app.inAppBrowser).toBeHidden();
      await expect.poll(() => app.actions(SIGN_IN)).toMatchObject([{ payload: { refresh_token: 'own' } }]);
    });
  });
}

test('back on Android closes the browser first, and then works in the app again', async ({ app, page }) => {
  await app.open('/?platform=android');
  await app.skipTutorials();
  await app.tab('Listen').click();
  await app.expectPage('/tabs/lists');
  await loadInBrowser(app, '/de/agb.mobile.html');
  await expect(app.inAppBrowser).toBeVisible();

  await page.evaluate(() => window.phone.pressBack());
  await expect(app.inAppBrowser).toBeHidden();
  await app.expectPage('/tabs/lists');
  expect(await app.actions('[IAB] post close')).toHaveLength(1);

  await page.evaluate(() => window.phone.pressBack());
  await app.expectPage('/tabs/home');
});

for (const [first, reached] of [
  ['/c/m_1011', '/tabs/products/category/m_1011'],
  ['/p/123', '/product/details/123'],
  ['/p/offline/123', '/product/details-offline/123'],
  ['/r/77', '/recipe/77'],
  [`${LINK}/dsp/status?platform=web`, '/tabs/home/dsp?segment=dsp-status'],
  [`${LINK}/widget/cards`, '/tabs/more/cards'],
  [`${LINK}?platform=web`, '/tabs/home'],
  [`${LINK}/p/no/such/page`, '/tabs/home'],
  [`${LINK}/search/s/(odd`, '/tabs/home'],
  ['/deeplink/unknown', '/tabs/home'],
] as const) {
  test(`${first} as first address ends at ${reached}, and starts the app once`, async ({ app }) => {
    await app.open(first);
    await app.expectPage(reached);
    await expect.poll(() => app.restPaths).toContain('/cms/crisis-banner');
    expect(await app.actions('[Cms] update crisis banner')).toHaveLength(1);
  });
}

for (const [first, reached] of [
  [`${LINK}/lists/orders/42?platform=android`, '/tabs/lists/order-details/42'],
  [`${LINK}/cart`, '/shopping-cart'],
  ['/shopping-cart', '/shopping-cart'],
] as const) {
  test(`${first} as first address shows a guest the login, and a customer ${reached}`, async ({ app, page }) => {
    provoke(page, /^404 GET .*\/orders\/42/);
    await app.open(first);
    await page.locator('ion-modal').getByRole('button', { name: 'Schliessen' }).click();
    await app.expectPage('/tabs/home');
    await app.signIn();
    await app.open(first);
    await app.expectPage(reached);
  });
}

test('a link as first address has home behind it, and arrives whole', async ({ app, page }) => {
  await app.open(`${LINK}/p/123`);
  await app.expectPage('/product/details/123');
  await app.screen.getByRole('button', { name: 'Zurück' }).click();
  await app.expectPage('/tabs/home');
  await expect(page.getByRole('heading', { name: 'Willkommen bei Vemo' })).toBeVisible();

  const url = 'https://localhost:1/a//b?c=d&e=%20';
  await app.open(`${LINK}/iab/${url}`);
  await expect.poll(() => app.actions('[IAB] load url')).toMatchObject([{ options: { url } }]);
});

test('a link waits behind a sign-in instead of closing it', async ({ app, page }) => {
  await app.open();
  await openLogin(page, 'Zelvo-ID');
  await expect(app.inAppBrowser).toBeVisible();
  await openLink(page, `${app.origin}/de/p/123`);
  await expect
    .poll(() => app.actions('[Navigation] Navigate to page'))
    .toMatchObject([{ payload: { route: { url: '/p/123' } } }]);
  await expect(app.inAppBrowser).toBeVisible();
});

test('back from a link into the lists leaves nothing of it in their tab', async ({ app }) => {
  await app.open('/tabs/lists/shopping-list-product-details/2');
  await app.screen.locator('#back-button').click();
  await app.expectPage('/tabs/home');
  await app.tab('Listen').click();
  await app.expectPage('/tabs/lists');
});

test.describe('in a desktop browser', () => {
  test.beforeEach(({ app }) => app.open('/?platform=web'));

  test('both logouts come back to the app', async ({ app }) => {
    const deeplink = new URL(app.origin).host.replace(':', '-');
    for (const [logout, extra] of [
      ['zvid-logout', 'ZelvoId'],
      ['shop-logout', 'Shop'],
    ]) {
      await app.open(`/de/mobile-app-login/${logout}?deeplink=${deeplink}`);
      await app.expectPage('/tabs/home');
      await expect.poll(() => app.actions(POST_LOGOUT)).toMatchObject([{ extra }]);
    }
  });

  test('a sign-in survives leaving the app, counts once and leaves no token behind', async ({ app, page }) => {
    provoke(page, /^400 POST .*\/oauth\/token/);
    page.context().on('page', (opened) => void opened.close());
    await loadInBrowser(app, '/de/agb.mobile.html', { type: 'zvid_login' });
    await expect(page.getByRole('alertdialog')).toBeVisible();

    await app.open('/deeplink/zvid-login/success?refresh_token=SECRET');
    await app.expectPage('/tabs/home');
    await expect
      .poll(() => app.actions(SIGN_IN))
      .toMatchObject([{ payload: { refresh_token: 'SECRET', loginType: 'ZelvoId' } }]);
    await expect(page.locator('app-deeplink')).toHaveCount(0);
    expect(await app.state('navigation')).toMatchObject({ home: { routes: [{ url: '/tabs/home' }] } });
    const session = await page.context().newCDPSession(page);
    const { entries } = await session.send('Page.getNavigationHistory');
    expect(entries.map(({ url }) => url).join()).not.toContain('deeplink');

    await app.open('/deeplink/zvid-login/success?code=SECRET');
    await app.dispatch({ type: '[IAB] intercepted url', url: `${app.origin}${LINK}/r/77` });
    await app.expectPage('/recipe/77');
    expect(await app.actions(SIGN_IN)).toEqual([]);
  });

  test('a page opens in a new window, and the developer says where it ended', async ({ app, page }) => {
    const opened = page.waitForEvent('popup');
    await openDeliveryPage(page);
    await expect(await opened).toHaveURL(`${app.origin}/de/wie-wir-liefern.html?source=app`);

    const dialog = page.getByRole('alertdialog');
    await dialog.getByRole('textbox').fill(`${app.origin}${LINK}/promotions/offers`);
    await app.expectAccessible();
    await dialog.getByRole('button', { name: 'Close with Deeplink' }).click();
    await app.expectPage('/tabs/offers');
  });
});
