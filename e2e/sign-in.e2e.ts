/*
 * Takes customers through login, token renewal, consent, registration and logout, and checks both
 * what they see and which session remains. A login goes from openLogin to submitLogin, which fills
 * the app's own form, the in-app browser or the whole window, depending on login type and
 * platform. Failures are produced by intercepted requests, broken tokens or a disconnected phone.
 * Tests that reload wait for the session or the setting to be stored first, and listeners for new
 * pages or responses are set up before the click that causes them.
 */
import type { Page } from '@playwright/test';
import { type App, goTo, REST } from './support/app';
import { button, expectNoModal, outlastDoubleTap } from './support/controls';
import { CUSTOMERS, openLogin, submitLogin } from './support/login';
import { expect, provoke, test } from './support/test';

const TOKEN = '**/rest/oauth/token';

const heading = (page: Page, name: string) => page.getByRole('heading', { name });
/**
 * Choosing the toast by its text keeps the check clear of another toast that may still be open.
 */
const toastWith = (page: Page, text: string) => page.locator('ion-toast').filter({ hasText: text });
/**
 * This counts the calls recorded up to now and does not wait, so it belongs after an awaited sign
 * that the login or logout is over.
 */
const revocations = (app: App) => app.restPaths.filter((path) => path === '/oauth/revoke').length;

/** Without face or finger, no login ends in the question whether to keep it. */
test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('phone.biometrics', '"none"')));

test('a password with odd signs signs in, and the session outlives a reload', async ({ app, page }) => {
  await app.open();
  await openLogin(page, 'Vemo-Login');
  await submitLogin(page, CUSTOMERS.oddPassword);
  await expect(app.toast).toContainText('Du bist als luc+vin@vemo.example angemeldet');
  await expectNoModal(page);
  // The reload starts from storage, so the session has to be there first.
  await app.sessionStored();
  await app.reload();

  await expect(heading(page, 'Luc Favre')).toBeVisible();
  await expect(page.locator('ion-spinner')).toHaveCount(0);
  // A spinner that came and went between two looks at the page would escape the check above, but
  // not the log of actions.
  expect(await app.actions('[App] Display loading spinner')).toEqual([]);
});

test('each kind of refusal says what is wrong, and the form stays as it was', async ({ app, page }) => {
  provoke(page, /^400 POST .*\/oauth\/token/);
  await app.open();
  await openLogin(page, 'Vemo-Login');
  await submitLogin(page, ['anna@vemo.example', 'himbeere']);
  await expect(app.toast).toContainText('Passwort stimmt nicht');
  // The typed password has to stay, and the next attempts use the same form without opening the
  // login again.
  await expect(page.locator('input[type="password"]')).toHaveValue('himbeere');

  await submitLogin(page, CUSTOMERS.blocked);
  await expect(app.toast).toContainText('Dein Konto ist gesperrt');

  // The answer is replaced for one request, so later logins reach the server's token endpoint
  // again.
  await page.route(TOKEN, (route) => route.fulfill({ status: 502 }), { times: 1 });
  await submitLogin(page, CUSTOMERS.shop);
  await expect(app.toast).toContainText('klappt gerade nicht');

  // Here the phone reports that it has no connection, which must lead to a different message than
  // a failing server.
  await page.evaluate(() => window.phone.setConnected(false));
  await submitLogin(page, CUSTOMERS.shop);
  await expect(app.toast).toContainText('Zum Anmelden brauchst du eine Internetverbindung');
  await page.evaluate(() => window.phone.setConnected(true));

  await submitLogin(page, CUSTOMERS.linked);
  await button(page.getByRole('alertdialog'), 'Mit Zelvo-ID anmelden').click();
  // After the question the login continues in the in-app browser, hence the other page object.
  await submitLogin(app.webPage, CUSTOMERS.linked);
  await expect(heading(page, 'Giulia Rossi')).toBeVisible();
  await expectNoModal(page);
});

test.describe('a token that the server refuses', () => {
  const loadRecalls = { type: '[Cms] update product recalls', forceReload: true };

  test.beforeEach(async ({ app, page }) => {
    await app.open('/tabs/more');
    await app.signIn();
    await app.reload();
    // Requests from the start must be over before a test counts answers or breaks a token, or they
    // would mix with the ones it causes.
    await page.waitForLoadState('networkidle');
  });

  test('is renewed once for many calls, each of which is repeated once, unnoticed', async ({ app, page }) => {
    provoke(page, /^401 GET/);
    const statuses: string[] = [];
    page.on('response', (response) => {
      // The matched part of the address serves as the label; answers that match neither pattern
      // give undefined and are skipped.
      const kind = /product-recall|oauth\/token/.exec(response.url())?.[0];
      if (kind) statuses.push(`${kind} ${response.status()}`);
    });
    // The token is broken first in the same dispatch, so the ten loads that follow run into the
    // refusal together. Spreading gives each dispatch its own action object.
    await app.dispatch({ type: '[Auth] break auth token' }, ...Array.from({ length: 10 }, () => ({ ...loadRecalls })));
    await expect.poll(() => app.actions('[CommonAuth] login complete')).toMatchObject([{ tokenRefresh: true }]);

    const times = (count: number, line: string) => Array<string>(count).fill(line);
    // Parallel answers arrive in no fixed order, so they are sorted. The 21 lines are one renewal,
    // ten refusals and ten repetitions; a second renewal or another repetition would add a line.
    await expect
      .poll(() => statuses.toSorted())
      .toEqual(['oauth/token 200', ...times(10, 'product-recall 200'), ...times(10, 'product-recall 401')]);
    await expect(page.locator('ion-toast, ion-modal')).toHaveCount(0);
  });

  test('ends the session only when its renewal is refused too', async ({ app, page }) => {
    provoke(page, /^401 GET/, /^400 POST .*\/oauth\/token/);
    // A 503 says nothing about the refresh token, so this renewal may fail without costing the
    // customer the session.
    await page.route(TOKEN, (route) => route.fulfill({ status: 503 }), { times: 1 });
    await app.dispatch({ type: '[Auth] break auth token' }, loadRecalls);
    // Without waiting for the failure, the heading below would pass before anything had happened.
    await expect.poll(() => app.actions('[CommonAuth] token retrieval failed')).toHaveLength(1);
    await expect(heading(page, 'Anna Keller')).toBeVisible();

    // Now the server itself refuses the renewal, and that ends the session.
    await app.dispatch({ type: '[Auth] break refresh token' }, loadRecalls);
    await expect(heading(page, 'Schön, dass du da bist')).toBeVisible();
    // Storage is written separately from the screen, so the name may remain there for a moment
    // after the heading has changed.
    await expect.poll(() => app.stored('STATE_user')).not.toContain('Anna');
  });

  test('takes along what its customer had open when it ends the session', async ({ app, page }) => {
    provoke(page, /^400 POST .*\/oauth\/token/);
    await app.skipTutorials();
    await goTo(app, '/tabs/lists/my-list-details/basics');
    await button(app.screen, 'Bearbeiten').click();
    await button(page, 'Liste löschen').click();
    // The question has to be open before the session ends, as the test is about what happens to
    // it.
    await expect(page.getByRole('alertdialog')).toBeVisible();
    await app.dispatch({ type: '[Auth] break refresh token' }, { type: '[CommonAuth] refresh id token' });
    await expect(heading(page, 'Schön, dass du da bist')).toBeVisible();
    // Modals and alerts are counted together: the old question left beside another dialog would
    // make two.
    await expect(page.locator('ion-modal, ion-alert')).toHaveCount(1);
  });
});

test.describe('new terms in the middle of a login', () => {
  // Each test in this group starts at the open terms, with the password already accepted but the
  // login unfinished.
  test.beforeEach(async ({ app, page }) => {
    await app.open();
    await openLogin(page, 'Vemo-Login');
    await submitLogin(page, CUSTOMERS.newTerms);
    await expect(heading(page, 'Neue AGB')).toBeVisible();
  });

  test('hold it back until the server has the acceptance', async ({ app, page }) => {
    await app.expectAccessible();
    await page.getByRole('link', { name: 'Allgemeinen Geschäftsbedingungen' }).click();
    await expect(app.webPage.getByRole('heading', { level: 1 })).toContainText('Geschäftsbedingungen');
    await button(app.inAppBrowser, 'Abbrechen').click();

    await button(page, 'Abbrechen').click();
    // Cancelling the question returns to the terms. No toast may appear, since nothing has been
    // decided yet.
    await button(page.getByRole('alertdialog'), 'Abbrechen').click();
    await expect(page.locator('ion-toast')).toHaveCount(0);

    // The first acceptance fails on its way, so the customer must stay signed out and be able to
    // press again; the second press reaches the server.
    await page.route(`**${REST}/account/accept-shop-agb*`, (route) => route.fulfill({ status: 500 }), { times: 1 });
    await button(page, 'Akzeptieren').click();
    await expect(app.toast).toContainText('nicht bei uns angekommen');
    expect(await app.isSignedIn()).toBe(false);

    await button(page, 'Akzeptieren').click();
    await expectNoModal(page);
    await expect(page.getByRole('heading', { name: /^Noah/ })).toBeVisible();
    await app.tab('Start').click();
    await app.screen.getByRole('button', { name: 'Warenkorb' }).click();
    await app.expectPage('/shopping-cart');
    // The login that was held back is completed and not replaced, so no token is revoked along the
    // way.
    expect(revocations(app)).toBe(0);
  });

  test('can be left only by a logout, after which another customer signs in', async ({ app, page }) => {
    // Escape must not simply close the terms; it leads to the same kind of question as the button.
    await page.keyboard.press('Escape');
    await button(page.getByRole('alertdialog'), 'Abmelden').click();
    await expect(toastWith(page, 'Du bist abgemeldet')).toBeVisible();
    await expect(heading(page, 'Neue AGB')).toBeHidden();

    // The login form is still there below the terms, so the next customer signs in without opening
    // it again.
    await submitLogin(page, CUSTOMERS.shop);
    await expect(heading(page, 'Anna Keller')).toBeVisible();
    // The one revocation belongs to the abandoned login; the new one adds none.
    expect(revocations(app)).toBe(1);
  });
});

test('a new privacy statement is confirmed once', async ({ app, page }) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  await app.open();
  await openLogin(page, 'Vemo-Login');
  await submitLogin(page, CUSTOMERS.newPrivacy);
  await expect(button(page, 'Bestätigen')).toBeVisible();
  await app.expectAccessible();
  await button(page, 'Bestätigen').click();
  await expectNoModal(page);

  await app.dispatch({ type: '[CommonAuth] refresh id token' });
  // Login and renewal both end in this action, so a second entry means that the renewal went
  // through without another confirmation.
  await expect.poll(() => app.actions('[CommonAuth] login complete')).toHaveLength(2);
});

test.describe('the loyalty id', () => {
  test('signs in through the in-app browser, also after a cancelled try', async ({ app, page }) => {
    // The clock is installed before the app loads, so the app's timers are under the test's
    // control from the start.
    await page.clock.install();
    await app.open();
    await openLogin(page, 'Zelvo-ID');
    await app.webPage.getByRole('link', { name: 'Abbrechen' }).click();
    await expect(app.inAppBrowser).toBeHidden();

    await outlastDoubleTap(page);
    await button(page, 'Mit Zelvo-ID anmelden').click();
    await submitLogin(app.webPage, CUSTOMERS.newZelvoTerms);
    await button(page, 'Akzeptieren').click();
    await expectNoModal(page);
    expect(await app.state('user')).toMatchObject({ isLoggedIn: true, loginType: 'ZelvoId' });
  });

  test('signs in and out through the whole window of a plain browser', async ({ app, page }) => {
    await app.open('/?platform=web');
    await openLogin(page, 'Zelvo-ID');
    // In a plain browser the login page replaces the app in the same window. The address carries a
    // deeplink parameter, and the form is filled on page itself.
    await expect(page).toHaveURL(/zvid-login\?.*deeplink=/);
    await submitLogin(page, CUSTOMERS.zelvoId);
    await expect(app.toast).toContainText('mara@vemo.example');
    await app.expectPage('/tabs/home');

    await app.tab('Mehr').click();
    await button(page, 'Abmelden').click();
    await app.expectPage('/tabs/home');
    await expect(app.toast).toContainText('Du bist abgemeldet');
    expect([await app.isSignedIn(), revocations(app)]).toEqual([false, 1]);
  });

  test('takes over the account of a wine-club member, who is asked right after the login', async ({ app, page }) => {
    await app.open();
    await openLogin(page, 'Vemo-Login');
    await submitLogin(page, CUSTOMERS.wineClub);
    // Customers are pairs of e-mail address and password, so index 1 is the password used a moment
    // ago.
    await app.webPage.getByLabel('Passwort', { exact: true }).first().fill(CUSTOMERS.wineClub[1]);
    await app.webPage.getByRole('checkbox').check();
    await button(app.webPage, 'Verknüpfen').click();
    // The login began with the other account type, so the changed loginType is what proves the
    // takeover.
    await expect.poll(() => app.state('user')).toMatchObject({ loginType: 'ZelvoId', account: { uvalia: true } });
  });
});

for (const platform of ['ios', 'web']) {
  test(`a registration as ${platform} ends signed in`, async ({ app, page }) => {
    await app.open(`/tabs/more?platform=${platform}`);
    await button(page, 'Anmelden').click();
    // The listener has to exist before the click, or a window that opens quickly would be missed.
    // For ios it stays undefined, and awaiting that yields undefined at once.
    const opened = platform === 'web' ? page.context().waitForEvent('page') : undefined;
    await button(page, 'Noch kein Konto? Jetzt registrieren').click();
    const newWindow = await opened;

    const form = newWindow ?? app.webPage;
    await form.getByLabel('Frau').check();
    await form.getByLabel('Vorname').fill('Zoé');
    await form.getByLabel('Nachname').fill('Rey');
    await form.getByLabel('Ich akzeptiere').check();
    await submitLogin(form, ['zoe@vemo.example', 'aprikosen']);
    // On the web the new window ends up showing the app signed in, so its toast is looked for
    // there.
    await expect(toastWith(newWindow ?? page, 'Du bist als zoe@vemo.example angemeldet')).toBeVisible();
  });
}

// Two login types on two platforms make four tests. The const assertion keeps the literal types
// instead of widening them to string.
for (const way of ['Vemo-Login', 'Zelvo-ID'] as const) {
  for (const platform of ['ios', 'web']) {
    test(`a ${way} logout as ${platform} ends signed out although server and page fail`, async ({ app, page }) => {
      // The browser goes on with timers that the clock has taken over.
      provoke(page, /executing a cancelled action/);
      await app.open(`/?platform=${platform}`);
      await openLogin(page, way);
      if (way === 'Vemo-Login') await submitLogin(page, CUSTOMERS.shop);
      else await submitLogin(platform === 'web' ? page : app.webPage, CUSTOMERS.zelvoId);
      await expect(app.toast).toContainText('angemeldet');
      await expectNoModal(page);

      const failing = /oauth\/revoke|-logout/;
      // The route is set on the context because the logout page may load in a page other than the
      // app's, which page.route would not cover.
      await page.context().route(failing, (route) => route.fulfill({ status: 500, body: 'Out of order' }));
      const logoutPage = page.context().waitForEvent('response', (response) => response.url().includes('-logout'));
      // The clock is taken over only now, so that the login above runs in real time.
      await page.clock.install();
      await app.tab('Mehr').click();
      await button(page, 'Abmelden').click();
      await logoutPage;
      if (platform === 'ios') {
        // With the logout page out of order, the app has to finish by itself. Jumping ahead five
        // seconds fires its due timers without a real wait.
        await page.clock.fastForward(5000);
        await expect(toastWith(page, 'Du bist abgemeldet')).toBeVisible();
        // Opening the app anew reads the stored state, so the logout must have been written
        // before.
        await expect.poll(() => app.stored('STATE_user')).toContain('"isLoggedIn":false');
      }

      await app.open('/tabs/more');
      await expect(button(page, 'Anmelden')).toBeVisible();
      expect(await app.state('auth')).toMatchObject({ oAuthToken: null });
    });
  }
}

test('a protected profile asks for the face, and then not for fifteen minutes', async ({ app, page }) => {
  // Times in this test are offsets from this one moment, so the real duration of the steps does
  // not shift the limits.
  const checkedAt = Date.now();
  const question = page.getByRole('alertdialog', { name: 'Bist du es?' });
  const openProfileAt = async (ms: number) => {
    // A fixed time stops the date while timers go on running, so the page keeps working normally.
    await page.clock.setFixedTime(checkedAt + ms);
    await button(page, 'Konto').click();
  };
  await app.open('/tabs/more');
  await app.signIn();
  await app.dispatch({
    type: '[Biometrics] toggle sections protected by biometrics',
    toggleSection: { user_profile: true },
  });
  await expect.poll(() => app.stored('STATE_biometrics')).toContain('"user_profile":true');
  // The script in beforeEach sets this value again on every load, so removing it once would not
  // outlast the reload.
  await page.addInitScript(() => localStorage.removeItem('phone.biometrics'));
  await app.reload();

  await openProfileAt(60_000);
  await button(question, 'Abbrechen').click();
  await expect(app.inAppBrowser).toBeHidden();
  // The same minute asks again: a cancelled question must not count as a check.
  await openProfileAt(60_000);
  await button(question, 'Gesicht zeigen').click();
  await app.webPage.getByRole('textbox', { name: 'Vorname' }).fill('Annika');
  await button(app.webPage, 'Speichern').click();
  await expect(app.webPage.getByRole('status')).toBeVisible();
  await button(app.inAppBrowser, 'Schliessen').click();
  await expect(heading(page, 'Annika Keller')).toBeVisible();

  await app.reload();
  // The face was shown at minute 1, so 15:59 is 14 minutes 59 seconds later and opens without a
  // question, even after the reload. Minute 16 is exactly fifteen minutes later and asks again.
  await openProfileAt(15 * 60_000 + 59_000);
  await button(app.inAppBrowser, 'Schliessen').click();
  await openProfileAt(16 * 60_000);
  await expect(question).toBeVisible();
});
