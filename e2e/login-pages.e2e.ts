/*
 * Drives the login modal from opening to closing: which pages a trigger type brings up, how they
 * stack and go away again, and how the shop login is submitted, kept for Face ID or turned down.
 * The login is brought up by a dispatched action, after which the tests mostly click, type and
 * swipe as a customer would. Between steps, expectStack compares the navigation state with the
 * pages in the DOM and waits until the modal is still. The next click relies on that, because the
 * button helper looks in the topmost page alone.
 */
import type { NavigationStateModel } from '@app/shell/navigation/navigation.selectors';
import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { expect, provoke, test } from './support/test';

const ZELVO_ID = 'Mit Zelvo-ID anmelden';
const SHOP_LOGIN = 'Mit Vemo-Login anmelden';
const COMPARISON = 'Welches Login passt zu mir?';
const WINE_BENEFITS = 'Was bringt mir Uvalia?';
const REGISTER = 'Noch kein Konto? Jetzt registrieren';

/**
 * The order counts: the texts are matched from top to bottom, and the first entry is the link that
 * leads to the page with the benefits.
 */
const SHOP = [COMPARISON, ZELVO_ID, SHOP_LOGIN, REGISTER];
const LOYALTY = ['Was bringt mir die Zelvo-ID?', ZELVO_ID, 'Noch keine Zelvo-ID? Jetzt erstellen'];
const WINE_CLUB = [WINE_BENEFITS, 'Ich bin schon Mitglied', 'Mitglied werden'];
const WINE_PRODUCT = [WINE_BENEFITS, 'Ja, mit Zelvo-ID anmelden', 'Kostenlos Mitglied werden', REGISTER];

/** With `benefits`, the page behind the first link is visited too, and has that many. */
const TRIGGERS = [
  { type: 'DEFAULT', heading: 'Schön, dass du da bist', controls: SHOP, benefits: 7 },
  { type: 'CARDS', heading: 'Alle Karten dabei', controls: SHOP },
  { type: 'FAVORITE_LOCATIONS', heading: 'Deine Lieblingsfiliale', controls: SHOP },
  { type: 'SHOPPING_CART', heading: 'Bereit für den Einkauf?', controls: SHOP },
  { type: 'REVIEWS', heading: 'Deine Meinung zählt', controls: SHOP },
  { type: 'LISTS', heading: 'Nichts mehr vergessen', controls: SHOP },
  { type: 'UVALIA', heading: 'Uvalia Weinclub', controls: WINE_CLUB, benefits: 3 },
  { type: 'UVALIA_ONLY_PRODUCT', heading: 'Uvalia Weinclub', controls: WINE_PRODUCT },
  { type: 'DC', heading: 'Digitale Bons', controls: LOYALTY, benefits: 6 },
  { type: 'DSP', heading: 'Digitale Sammelpässe', controls: LOYALTY },
  { type: 'GAME', heading: 'Spielen und gewinnen', controls: LOYALTY },
];

/**
 * Pages lie in the DOM in the order they were pushed, so the last one is on top. The locator is
 * evaluated anew at each use and follows a push or a pop.
 */
const topPage = (page: Page) => page.locator('ion-nav > .ion-page').last();
const button = (page: Page, name: string) => topPage(page).getByRole('button', { name, exact: true });
const passwordField = (page: Page) => page.getByRole('textbox', { name: 'Passwort' });

async function openLogin(app: App, page: Page, loginTriggerType = 'DEFAULT') {
  await app.dispatch({ type: '[Auth] trigger login', loginTriggerType });
  // A trial click waits until the button is visible, at rest and not covered, but does not press
  // it. The caller therefore gets a modal that has finished opening.
  await button(page, 'Schliessen').click({ trial: true });
}

/** The navigation knows exactly these overlays, and the modal has come to rest with as many pages. */
async function expectStack(app: App, page: Page, ...screens: string[]) {
  const overlays = async () => {
    const { home } = await app.state<NavigationStateModel>('navigation');
    // Without a home entry this gives undefined, which does not equal an empty list, so an
    // expected empty stack is not met by a state that is missing. An address such as
    // /login/comparison is shortened to comparison.
    return home?.routes.filter(({ isOverlay }) => isOverlay).map(({ url }) => url.replace('/login/', ''));
  };
  await expect.poll(overlays).toEqual(screens);
  await expect(page.locator('ion-nav > .ion-page')).toHaveCount(screens.length);
  // Two pages are visible while one slides over the other. With three pages the minimum is 1, with
  // none it is 0, so this waits for the end of the transition in both cases.
  await expect(page.locator('ion-nav > .ion-page:visible')).toHaveCount(Math.min(screens.length, 1));
}

/**
 * Leaves three pages on the stack. The check after the first click is needed because the second
 * button is looked up in whichever page is on top at that moment.
 */
async function openBothPages(app: App, page: Page) {
  await openLogin(app, page);
  await button(page, COMPARISON).click();
  await expectStack(app, page, 'login-page-shop', 'comparison');
  await button(page, SHOP_LOGIN).click();
  await expectStack(app, page, 'login-page-shop', 'comparison', 'shop-login');
}

/**
 * Fills in the form but does not submit it. The focus stays in the password field, so the caller
 * can press Enter straight away.
 */
async function typeLogin(app: App, page: Page, username: string, password: string) {
  await openLogin(app, page);
  await button(page, SHOP_LOGIN).click();
  await expect(page.getByRole('textbox', { name: 'E-Mail' })).toBeFocused();
  // Typed on the keyboard and not filled in, so the text lands in the mail field just because the
  // page has put the focus there.
  await page.keyboard.type(username);
  await expect(button(page, 'Anmelden')).toBeDisabled();
  await passwordField(page).fill(password);
}

for (const viewport of [
  { width: 390, height: 844 },
  { width: 1024, height: 768 },
]) {
  test.describe(`${viewport.width} px wide`, () => {
    test.use({ viewport, contextOptions: { reducedMotion: 'reduce' } });

    test('every reason for a login has its pages, without an accessibility fault', async ({ app, page }) => {
      // Triples the time limit, since all eleven trigger types run one after the other in this
      // single test.
      test.slow();
      const expectSound = async () => {
        // Has to come first: the snapshot below is taken once and not repeated, so the page must
        // have come to rest by then.
        await expect(page.locator('ion-nav > .ion-page:visible')).toHaveCount(1);
        await expect(topPage(page).getByRole('heading', { level: 1 })).toHaveCount(1);
        // Finds two words in small letters joined by a dot without a space, such as login.title,
        // which is how a translation key looks when no text has replaced it. An amount like 10.00
        // or an abbreviation like z.B. does not match.
        expect(await topPage(page).ariaSnapshot()).not.toMatch(/\b[a-z]\w+\.[a-z]\w+/);
        await app.expectAccessible('ion-modal');
      };
      await app.open();
      for (const { type, heading, controls, benefits } of TRIGGERS) {
        await test.step(type, async () => {
          await openLogin(app, page, type);
          await expect(topPage(page).getByRole('heading', { level: 1 })).toHaveText(heading);
          await expect(topPage(page).locator('ion-content :is(button, ion-button)')).toContainText(controls);
          // The check above accepts further elements between the expected ones, so the number of
          // buttons has to rule out a surplus one.
          await expect(topPage(page).locator('ion-content').getByRole('button')).toHaveCount(controls.length);
          await expectSound();
          if (benefits) {
            await topPage(page).getByRole('button', { name: controls[0] }).click();
            // Searched in the whole page, so this also waits for the second page to arrive before
            // topPage is asked for its footer.
            await expect(page.getByRole('rowheader')).toHaveCount(benefits);
            // The footer repeats the controls except the link just followed: 4 - 1 = 3 for
            // DEFAULT, 3 - 1 = 2 for UVALIA and DC.
            await expect(topPage(page).locator('app-login-footer').getByRole('button')).toHaveCount(
              controls.length - 1,
            );
            await expectSound();
          }
          if (type === 'DEFAULT') {
            // The cells are compared in order, so swapped columns would fail even though both
            // words are there.
            await expect(page.getByRole('row', { name: 'Digital bezahlen' }).getByRole('cell')).toHaveText([
              'Ja',
              'Nein',
            ]);
            await button(page, SHOP_LOGIN).click();
            await passwordField(page).fill('geheim');
            await expectSound();
          }
          // Closes the modal from whatever depth the step has reached, three pages in the case of
          // DEFAULT. The next trigger type needs an empty stack to start from.
          await page.keyboard.press('Escape');
          await expectStack(app, page);
        });
      }
    });
  });
}

test('a game shows its own picture, or words when there is none', async ({ app, page }) => {
  // Lets the picture for the code lost fail, while the one for wheel loads as usual.
  await page.route('**/Logintrigger-lost-*', (route) => route.abort());
  await app.open();
  await app.dispatch({ type: '[Games] set loggin trigger game code', code: 'wheel' });
  await openLogin(app, page, 'GAME');
  await expect(topPage(page).locator('img')).toHaveAttribute('src', /GameStartbild\/Logintrigger-wheel-de\.jpg$/);
  await expect(page.getByText('versuche dein Glück')).toBeHidden();
  await app.expectAccessible();

  // The modal stays open here, so the page must follow the new code by itself and put the words in
  // place of the failed picture.
  await app.dispatch({ type: '[Games] set loggin trigger game code', code: 'lost' });
  await expect(page.getByText('versuche dein Glück')).toBeVisible();
});

test('a login whose code cannot be loaded does not count as open', async ({ app, page }) => {
  provoke(page, /NG0750|Failed to fetch dynamically imported module/);
  await app.open();
  // Set up only after the app has opened, because its own start needs such chunks too. From here
  // on, code that is loaded on demand fails.
  await page.route('**/chunk-*.js', (route) => route.abort());
  // Dispatched directly, since openLogin would wait for a close button that does not appear.
  await app.dispatch({ type: '[Auth] trigger login' });
  await expect.poll(() => app.state('auth')).toMatchObject({ isLoginTriggerOpen: false });
  await expectStack(app, page);
});

test('a completed login closes its own modal, not the one above it', async ({ app, page }) => {
  await app.open();
  // The rooms load the customer's data after a login, and without a session that would bring the login up again.
  await app.signIn();
  await openLogin(app, page);
  // Puts a second modal above the login, so that closing whichever modal is on top would remove
  // the wrong one.
  await app.dispatch({ type: '[User] display dsv page' });
  await expect(page.locator('ion-modal:visible')).toHaveCount(2);
  await app.dispatch({ type: '[CommonAuth] login complete', tokenRefresh: true });
  await expect(page.locator('#loginModal')).toHaveCount(0);
  // The locator must match a single element for this to pass, so it also proves that one modal is
  // left.
  await expect(page.locator('ion-modal')).toBeVisible();
});

test.describe('the way back', () => {
  test('leads page by page, by button and by swipe, and a double tap opens one page', async ({ app, page }) => {
    await app.open('/?platform=ios');
    await openLogin(app, page);
    // Both clicks happen within one call in the browser, with no time for the app to change the
    // page in between. Two Playwright clicks would leave a gap and miss the double tap.
    await button(page, COMPARISON).evaluate((link: HTMLElement) => [link.click(), link.click()]);
    await expectStack(app, page, 'login-page-shop', 'comparison');
    await button(page, SHOP_LOGIN).click();
    await expectStack(app, page, 'login-page-shop', 'comparison', 'shop-login');

    // The swipe starts 5 pixels from the left edge. It pauses at 100 with the button still held,
    // where the page underneath must already show, and is released at 360, far enough to complete
    // the way back.
    await page.mouse.move(5, 600);
    await page.mouse.down();
    await page.mouse.move(100, 600, { steps: 10 });
    await expect(page.locator('ion-nav > .ion-page:visible')).toHaveCount(2);
    await page.mouse.move(360, 600, { steps: 10 });
    await page.mouse.up();
    await expectStack(app, page, 'login-page-shop', 'comparison');

    await page.locator('app-login-comparison #back-button').click();
    await expectStack(app, page, 'login-page-shop');
    // The uncovered page takes the focus, so that it does not stay on a button of the page that
    // has gone.
    await expect(topPage(page)).toBeFocused();
    await button(page, 'Schliessen').click();
    await expectStack(app, page);
  });

  test('keeps up with an impatient Android back button', async ({ app, page }) => {
    await app.open('/?platform=android');
    await openBothPages(app, page);
    // The two presses follow each other without waiting for the transition. Of three pages one
    // must remain, and the third press then closes the modal.
    await page.evaluate(() => window.phone.pressBack());
    await page.evaluate(() => window.phone.pressBack());
    await expectStack(app, page, 'login-page-shop');
    await page.evaluate(() => window.phone.pressBack());
    await expectStack(app, page);
  });

  test('takes all pages along on a tap beside the modal, and gives the keyboard back', async ({ app, page }) => {
    // Wide enough to leave room beside the modal, which the click at 60, 400 needs.
    await page.setViewportSize({ width: 1024, height: 768 });
    await app.open('/?platform=ios');
    await openBothPages(app, page);
    await page.mouse.click(60, 400);
    await expectStack(app, page);
    // The whole list is compared: one change when the login opens and one when it closes, however
    // many pages were pushed in between.
    expect(await app.phoneCalls('Keyboard', 'setResizeMode')).toEqual([{ mode: 'none' }, { mode: 'ionic' }]);
  });
});

test.describe('the shop login', () => {
  test.beforeEach(async ({ app, page }) => {
    await app.open('/?platform=ios');
    await page.evaluate(() => window.phone.setBiometrics('face'));
    // The phone can be set up only once a page is open, so the app is started again to find the
    // face recognition from the beginning.
    await app.reload();
  });

  test('is kept on request, as it was submitted, and a face signs in with it', async ({ app, page }) => {
    // The first password lacks its last letter, so the token request is expected to be refused
    // with 400.
    provoke(page, /^400 POST .*\/oauth\/token/);
    await typeLogin(app, page, 'anna@vemo.example', 'erdbeer');
    await page.keyboard.press('Enter');
    await expect(app.toast).toContainText('Passwort');
    await button(page, 'Passwort anzeigen').click();
    await expect(passwordField(page)).toHaveAttribute('type', 'text');
    await button(page, 'Passwort anzeigen').click();
    await page.getByRole('textbox', { name: 'E-Mail' }).focus();
    // Showing and hiding the password and leaving the field must not lose its content. End puts
    // the cursor behind the last letter, so the typed e turns erdbeer into erdbeere.
    await passwordField(page).press('End');
    await page.keyboard.type('e');
    await expect(passwordField(page)).toHaveValue('erdbeere');

    const editMeanwhile = () => passwordField(page).fill('changed');
    // Holds the token request until the field contains another password. The login that is kept
    // must be the submitted erdbeere, which the sign-in by face further down proves. The handler
    // serves one request and then steps aside.
    await page.route('**/oauth/token*', (route) => editMeanwhile().then(() => route.continue()), { times: 1 });
    await button(page, 'Anmelden').click();
    await expect(page.getByText('Möchtest du dich künftig mit Face ID anmelden?')).toBeVisible();
    await page.getByRole('button', { name: 'Ja', exact: true }).click();
    await expectStack(app, page);
    const seen = await page.evaluate(() =>
      JSON.stringify([window.phone.log, window.vemo.store.snapshot(), localStorage]),
    );
    // Looks for the shorter, mistyped password, which is also the beginning of the right one, so a
    // trace of either attempt in the log, the store or localStorage would be found.
    expect(seen).not.toContain('erdbeer');

    await app.dispatch({ type: '[Auth] logout' });
    await expect.poll(() => app.state('user')).toMatchObject({ isLoggedIn: false });
    await openLogin(app, page);
    await button(page, SHOP_LOGIN).click();
    // The face is asked for as soon as the shop login opens, without a tap on the button for it.
    await page.getByRole('button', { name: 'Gesicht zeigen' }).click();
    await expect.poll(() => app.state('user')).toMatchObject({ isLoggedIn: true });
    await expectStack(app, page);
  });

  test('closes under new terms once they are accepted, and is offered to be kept then', async ({ app, page }) => {
    await typeLogin(app, page, 'noah@vemo.example', 'zopf');
    await page.keyboard.press('Enter');
    await page.getByRole('button', { name: 'Akzeptieren' }).click();
    await expect(page.getByText('Möchtest du dich künftig mit Face ID anmelden?')).toBeVisible();
    // The question is still on the screen while the login modal is already gone, so the alert must
    // not depend on the modal. The navigation has to name the alert as its current route.
    await expect(page.locator('ion-modal')).toHaveCount(0);
    expect(await app.state('navigation')).toMatchObject({ currentRoute: { routeType: 'alert' } });
    await page.getByRole('button', { name: 'Nein' }).click();
    await expectStack(app, page);
  });

  test('says why it cannot go on, and still leads to a new password', async ({ app, page }) => {
    await typeLogin(app, page, 'anna@vemo.example', '');
    // No login has been kept in this test, so a recognised face alone cannot sign anyone in, and
    // the toast has to say so.
    await button(page, 'Biometrisch anmelden').click();
    await page.getByRole('button', { name: 'Gesicht zeigen' }).click();
    await expect(app.toast).toContainText('Das hat leider nicht geklappt');

    await page.evaluate(() => window.phone.setConnected(false));
    // The app learns of the lost connection with a delay, and Enter pressed earlier would still
    // find it online.
    await expect.poll(() => app.state('network')).toMatchObject({ isOnline: false });
    await passwordField(page).press('Enter');
    await expect(app.toast).toContainText(/Internet|offline/);
    // Neither the face nor the Enter key has led to a token request with credentials.
    expect(await app.actions('[Auth] get oAuth token with shop-login credentials')).toEqual([]);

    await button(page, 'Passwort vergessen?').click();
    const url = `${app.origin}/de/mobile-app-login?redirectType=PASSWORD_RESET`;
    // The phone is still offline here. The list must hold exactly one entry, so the address was
    // requested once.
    expect(await app.actions('[IAB] load url')).toMatchObject([{ options: { url, type: 'password_reset' } }]);
  });
});
