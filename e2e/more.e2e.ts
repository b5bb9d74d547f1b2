/*
 * Walks through the area below `/tabs/more`: its rows, tutorials, settings, legal pages, sibling
 * apps and the reset. The tests depend on no order among themselves; what they share is a few
 * constants and helpers, and each opens its own start page through `app`. They check both what the
 * screen shows and what lies behind it: recorded phone calls, the app's state and stored entries.
 * Where a tap makes the page load again, the test waits for that load and then for `app.started()`
 * before it looks at the screen.
 */
import { type App, goTo } from './support/app';
import { button, expectNoModal } from './support/controls';
import { signInWithZelvoId } from './support/login';
import { expect, test } from './support/test';

const MORE = '/tabs/more';
const APP_INFORMATION = `${MORE}/legal/notice/app-information`;

test.use({ contextOptions: { reducedMotion: 'reduce' } });

const tap = (app: App, name: string) => button(app.screen, name).click();
/**
 * Reads the addresses handed so far to one plugin method, in a single look without waiting. A call
 * made by a tap may come later, so callers wrap this in `expect.poll`.
 */
const openedOutside = async (app: App, plugin: string, method: string) =>
  (await app.phoneCalls<{ url: string }>(plugin, method)).map(({ url }) => url);

/**
 * Checks the page in the in-app browser, then closes it with the browser's first button. Waiting
 * until it is hidden matters, because callers go on tapping in the app right after. A button
 * placed before the closing one would break this.
 */
async function expectWebPage(app: App, title: string | RegExp): Promise<void> {
  await expect(app.webPage.getByRole('heading', { level: 1 })).toHaveText(title);
  await app.inAppBrowser.getByRole('button').first().click();
  await expect(app.inAppBrowser).toBeHidden();
}

for (const signedIn of [false, true]) {
  test(`every row leads to its page, signed ${signedIn ? 'in' : 'out'}`, async ({ app }) => {
    // Triples the time limit, since the test visits about ten pages one after the other.
    test.slow();
    await app.open(MORE);
    await app.skipTutorials();
    if (signedIn) await app.signIn();
    await expect(app.screen.locator('.tiles button')).toHaveCount(signedIn ? 4 : 2);
    await expect(button(app.screen, signedIn ? 'Abmelden' : 'Anmelden')).toBeVisible();

    // Maps the name on a row to the path behind it, relative to `MORE`: 'Karten' must lead to
    // `/tabs/more/cards`. The spread adds 'Einkäufe' only for a signed-in customer, which makes
    // ten rows instead of nine.
    const rows = {
      Karten: '/cards',
      ...(signedIn ? { Einkäufe: '/lists' } : {}),
      'Uvalia Weinclub': '/uvalia',
      'Tessalo Self-Scanning': '/tessalo',
      Filialen: '/locations/search/stores',
      Tutorials: '/tutorials',
      Einstellungen: '/settings',
      Kundendienst: '/customer-service',
      Rechtliches: '/legal',
      'Weitere Apps': '/vemo-apps',
    };
    for (const [name, path] of Object.entries(rows)) {
      await tap(app, name);
      await app.expectPage(MORE + path);
      // Tapping the tab that is already open leads back to its root. Each round has to end there,
      // or the next row would not be on the screen.
      await app.tab('Mehr').click();
      await app.expectPage(MORE);
    }

    await app.screen.locator('.game').first().click();
    await app.expectPage(`${MORE}/games/game-detail/FRUIT`);
    await app.tab('Mehr').click();
    await app.expectPage(MORE);
    await tap(app, 'Mein Vemo');
    await expect(button(app.screen, 'Mein Vemo')).toHaveAttribute('aria-current', 'true');
  });
}

test('every tutorial has its slides with pictures and texts, and its link leads to a page', async ({ app, page }) => {
  test.slow();
  await app.open(`${MORE}/tutorials`);
  const modal = page.locator('app-tutorial-modal');
  const slides = modal.locator('app-tutorial');
  // A picture that is still loading or has failed has a natural width of 0, so a greater width
  // shows that it really arrived. The check is polled because loading takes time.
  const hasPicture = (picture: HTMLImageElement) => picture.naturalWidth > 0;
  const pagesReached: string[] = [];

  // Each number is the slide count of the tutorial in that row: row 0 has 4 slides, row 1 has 3,
  // and so on for nine rows. Adding or moving a row means changing this list in step.
  for (const [index, count] of [4, 3, 7, 7, 7, 5, 5, 6, 5].entries()) {
    await app.screen.locator('app-menu-row').nth(index).click();
    await expect(slides).toHaveCount(count);
    await expect(modal).not.toContainText('app.tutorial');
    for (const picture of await slides.locator('img').all())
      await expect.poll(() => picture.evaluate(hasPicture)).toBe(true);
    for (const link of await slides.locator('a').all()) {
      // Fetches the link's target without leaving the app and takes the text of its first `h1` up
      // to the next tag. A page without such a heading adds an empty text, so the comparison after
      // the loop fails instead of passing over it.
      const answer = await page.request.get((await link.getAttribute('href')) ?? '');
      pagesReached.push(/<h1[^>]*>([^<]*)/.exec(await answer.text())?.[1] ?? '');
    }
    await button(modal, 'Schliessen').click();
    await expectNoModal(page);
  }

  expect(pagesReached).toEqual([
    'So funktionieren digitale Bons',
    'So funktionieren Sammelpässe',
    'So liefern wir',
    'Die digitale Zahlkarte',
    'Die Geschenkkarte',
  ]);
  // Reading a tutorial from this page must not mark it as dismissed. An empty array in
  // `toMatchObject` matches only an empty array.
  expect(await app.state('preferences')).toMatchObject({ dismissedTutorials: [] });
});

test('each language restarts the app in that language', async ({ app, page }) => {
  test.slow();
  await app.open(`${MORE}/settings`);
  // Deutsch comes last so that choosing it is a real change from English and causes a restart like
  // the others.
  const languages = { Français: 'Réglages', Italiano: 'Impostazioni', English: 'Settings', Deutsch: 'Einstellungen' };
  for (const [name, title] of Object.entries(languages)) {
    // The wait for the load starts before the click. Started afterwards, it could miss a quick
    // load and hang until the time limit.
    await Promise.all([page.waitForEvent('load'), page.getByRole('radio', { name }).click()]);
    await app.started();
    await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText(title);
  }
  await expect(page.getByRole('radio', { name: 'Deutsch' })).toBeChecked();
});

test('a section is put under the lock only by the phone’s owner', async ({ app, page }) => {
  await app.open(`${MORE}/settings`);
  await expect(page.locator('settings-security')).toHaveCount(0);
  await signInWithZelvoId(app);
  await app.reload();
  const lock = (name: string) => page.getByRole('switch', { name: `${name} schützen` });
  await expect(page.locator('settings-security')).toContainText('öffnest du mit Face ID.');

  // Cancelling the face check must leave the switch off. The same switch is then tried again with
  // the face shown.
  await lock('Karten').click();
  await button(page, 'Abbrechen').click();
  await expect(lock('Karten')).not.toBeChecked();

  await lock('Karten').click();
  await button(page, 'Gesicht zeigen').click();
  await expect(page.getByText('Deine Karten sind jetzt geschützt.')).toBeVisible();
  await lock('Kasse').click();
  await lock('Konto').click();
  // The switches Karten, Kasse and Konto appear in the state under these keys. The state is polled
  // because it may change only after the taps.
  const protectedSections = { card_module: true, checkout: true, user_profile: true };
  await expect.poll(() => app.state('biometrics')).toMatchObject({ protectedSections });

  await lock('Kasse').click();
  await expect(page.getByText('Der Schutz ist ausgeschaltet.')).toBeVisible();
});

test('the settings show what the phone says when they open', async ({ app, page }) => {
  await app.open(`${MORE}/settings`);
  const permissions = page.locator('settings-device dd');
  const limit = page.getByRole('switch', { name: 'Weitergabe einschränken' });
  // The middle entry is the camera: granting it below turns 'Noch nicht gefragt' into 'Erlaubt'.
  // The outer two follow location and push, which are both refused below.
  await expect(permissions).toHaveText(['Noch nicht gefragt', 'Noch nicht gefragt', 'Erlaubt']);
  await limit.click();
  // The switch restricts sharing, so its sense is reversed: turning it on sends `enabled: false`.
  await expect.poll(() => app.phoneCalls('Facebook', 'setAdvertiserIDCollectionEnabled')).toEqual([{ enabled: false }]);

  await page.evaluate(() => {
    window.phone.setLocation({ permission: 'denied' });
    window.phone.setCameraPermission('granted');
    window.phone.allowPush(false);
  });
  // The phone's answers are changed while the page is open and are expected on it only after the
  // reload. The switch must also have kept its position.
  await app.reload();
  await expect(permissions).toHaveText(['Nicht erlaubt', 'Erlaubt', 'Nicht erlaubt']);
  await expect(limit).toBeChecked();
});

test('legal texts and the customer service open their web pages, and the legal pages pile up', async ({ app }) => {
  await app.open(`${MORE}/customer-service`);
  await expect(app.screen.getByRole('link')).toHaveAttribute('href', 'tel:+41 10 555 00 00');
  await tap(app, 'Zum Kontaktformular');
  await expectWebPage(app, /Kontakt|Schreib/);
  await tap(app, 'Fragen und Antworten');
  // This link goes to the system browser, not the in-app one, so the address is read from the
  // recorded plugin calls.
  await expect
    .poll(() => openedOutside(app, 'SystemBrowser', 'open'))
    .toEqual([`${app.origin}/de/unternehmen/kontakt/kategorienuebersicht/online-supermarkt.html?source=app`]);

  await goTo(app, `${MORE}/legal`);
  const texts = { Datenschutz: /Datenschutz/, 'AGB von Vemo': /bedingungen/i, 'AGB der Zelvo-Karte': /Zelvo/ };
  for (const [name, title] of Object.entries(texts)) {
    await tap(app, name);
    await expectWebPage(app, title);
  }
  await tap(app, 'Impressum');
  await app.expectPage(`${MORE}/legal/notice`);
  // The mail body is percent-encoded and carries the app's and the system's version. Both are
  // matched as digits and dots, so a new release does not break the test.
  const mail = /^mailto:app@vemo\.example\?body=Version%3A%20Vemo%20[\d.]+%20von%20ios%20[\d.]+$/;
  await expect(app.screen.getByRole('link', { name: '@' })).toHaveAttribute('href', mail);
  await tap(app, 'App-Informationen');
  await app.expectPage(APP_INFORMATION);
  await expect(app.screen).toContainText('vemo-local-shop');
  await expect(app.screen).toContainText('deviceToken: ');

  // Every legal page opened by a tap lies on top of the former one, so back from the app
  // information passes the notice before it reaches the legal overview.
  for (const path of ['/legal/notice', '/legal']) {
    await app.screen.locator('#back-button').click();
    await app.expectPage(MORE + path);
  }
});

// The last element lists the addresses in the order they are opened: first the installed app's own
// scheme, then the store entry of the missing app.
for (const [platform, storeLabel, opened] of [
  ['ios', 'Im App Store ansehen', ['zelvo://', 'itms-apps://apps.example/app/id100000003']],
  ['android', 'Bei Google Play ansehen', ['app://example.vemo.zelvo', 'market://details?id=example.vemo.tessalo']],
] as const) {
  test(`an installed sibling app opens, and a missing one leads to the store: ${platform}`, async ({ app }) => {
    await app.open(`${MORE}/vemo-apps?platform=${platform}`);
    await app.screen.getByRole('button', { name: /^Zelvo.*App öffnen$/ }).click();
    await expect(app.screen.getByText(storeLabel)).toHaveCount(4);
    await goTo(app, `${MORE}/tessalo`);
    await tap(app, 'Mit Tessalo scannen');
    await expect.poll(() => openedOutside(app, 'AppLauncher', 'openUrl')).toEqual(opened);
  });
}

test('the reset leaves nothing of the former run but the secure storage', async ({ app, page }) => {
  // Calls the phone's secure storage from inside the page. `evaluate` passes on just one argument,
  // hence the pair of method and options.
  const secure = (method: string, options: object) =>
    page.evaluate(([name, given]) => window.Capacitor.nativePromise('SecureStoragePlugin', name, given), [
      method,
      options,
    ] as const);
  await app.open(APP_INFORMATION);
  await app.signIn();
  // Two entries are planted before the reset: this one must survive it, while 'stray' in the
  // ordinary storage must be gone.
  await secure('set', { key: 'kept', value: '1234' });
  await app.replaceStored('stray', 'former run');

  await tap(app, 'App zurücksetzen');
  // Still waiting to be written when the storage is cleared.
  await app.skipTutorials();
  await Promise.all([page.waitForEvent('load'), button(page.getByRole('alertdialog'), 'Zurücksetzen').click()]);
  await app.started();

  expect(await app.isSignedIn()).toBe(false);
  // The entry may be written anew when the app starts again, so the check is for a token in it,
  // not for its absence.
  expect(await app.stored('STATE_auth')).not.toContain('access_token');
  expect(await app.state('preferences')).toMatchObject({ dismissedTutorials: [] });
  expect(await app.stored('stray')).toBe('');
  expect(await secure('get', { key: 'kept' })).toEqual({ value: '1234' });
});
