import { type App, REST } from './support/app';
import { button } from './support/controls';
import { expect, provoke, test } from './support/test';

const APP_INFORMATION = '/tabs/more/legal/notice/app-information';
const DEBUG = `${APP_INFORMATION}/debug`;

test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** By keyboard, because the toasts of earlier tools may lie over the next one. */
async function press(app: App, ...names: string[]): Promise<void> {
  for (const name of names) await button(app.screen, name).press('Enter');
}

test('six taps on the server heading open it, counted anew at each visit', async ({ app }) => {
  await app.open(APP_INFORMATION);
  const heading = button(app.screen, 'Aktueller Server');
  await heading.click({ clickCount: 5 });
  await app.tab('Start').click();
  await app.expectPage('/tabs/home');
  await app.tab('Mehr').click();
  await app.expectPage(APP_INFORMATION);
  await heading.click({ clickCount: 5 });
  await app.expectPage(APP_INFORMATION);

  await heading.click();
  await app.expectPage(DEBUG);
  const cards = await app.screen.locator('app-debug-card h3 button').all();
  expect(cards).toHaveLength(15);
  for (const card of cards) await card.press('Enter');
  await expect(app.screen).toContainText('Typ: face');
  await app.expectAccessible();
});

test('it simulates states, messages, banners and the review request', async ({ app, page }) => {
  await app.open(DEBUG);
  await press(app, 'Krisen Banner', 'Krisen Banner setzen');
  await expect(app.screen.getByText('Das ist ein Test des Krisen-Banners.')).toBeVisible();
  await press(app, 'Krisen Banner zurücksetzen');
  await expect(app.screen.getByText('Das ist ein Test des Krisen-Banners.')).toBeHidden();

  await press(app, 'Product Recall Banner', 'Set product recall banner');
  await expect.poll(() => app.state('cms')).toMatchObject({ productRecalls: [{}, { title: 'Test-Rückruf 2' }] });

  await press(app, 'App Review', 'App Review Anfrage auslösen', 'Open App Review on next App start');
  await expect(page.getByText('Aktion erfolgreich! 🤩')).toBeVisible();
  expect(await app.phoneCalls('RateApp', 'requestReview')).toHaveLength(1);
  expect(await app.state('preferences')).toMatchObject({ appReview: { openCount: 3, reviewRequested: false } });

  await press(app, 'UI Hints', 'Ja-/Nein-Dialog anzeigen');
  await button(page.getByRole('alertdialog', { name: 'Test-Titel' }), 'Nein').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);

  await press(app, 'Simulate States', 'Set Network Offline');
  await expect.poll(() => app.state('network')).toMatchObject({ isOnline: false });
  await press(app, 'Set Network Online', 'Trigger HandleScannedProduct');
  await app.expectPage('/product/details/123');

  await page.goto(DEBUG);
  await app.started();
  await press(app, 'Simulate States', 'Test Deeplink');
  await page.getByRole('textbox', { name: 'URL' }).fill(`${app.origin}/apps/vemo-app/home`);
  await button(page.getByRole('alertdialog'), 'Test Deeplink').click();
  await app.expectPage('/tabs/home');
});

test('it drives the browser, the pipeline, the storage and the scanner', async ({ app, page }) => {
  provoke(page, /^500 GET \/status\/500/, /^404 GET .*\/products\/0000000/);
  const lines: string[] = [];
  page.on('console', (message) => lines.push(message.text()));
  await app.open(DEBUG);
  await app.signIn();
  await expect(app.screen).toContainText('Account-Typ: Shop');

  await press(app, 'Persistent Storage', 'Set');
  await expect.poll(() => lines).toContain('[storage.set] key: herb value: basil');
  await press(app, 'Dump');
  await expect.poll(() => lines).toContain('[storage.dump] key: vegetable value (truncated): leek');
  expect(lines).toContain('[storage.dump] key: STATE_auth');

  const [refusal] = await Promise.all([page.waitForResponse('**/status/500*'), press(app, 'Analytics', 'HTTP 500')]);
  expect(refusal.status()).toBe(500);
  const missing = page.waitForResponse(`**${REST}/products/*`);
  await press(app, 'Sentry', 'Trigger API exception');
  expect((await missing).status()).toBe(404);
  await Promise.all([
    page.waitForResponse(`**${REST}/knock-knock*`),
    press(app, 'Lifecycle', 'Set knock-knock required', 'Send API request'),
  ]);

  await press(app, 'BrowserPro', 'Load URL', 'Open without reset after close');
  await expect(app.webPage.getByRole('heading', { level: 1 })).toHaveText('Willkommen bei Vemo');
  await button(app.inAppBrowser, 'Abbrechen').click();
  await expect(page.locator('iframe[title="Web page"]')).toHaveCount(1);
  await press(app, 'Reset');
  await expect(page.locator('iframe[title="Web page"]')).toHaveCount(0);

  await press(app, 'App in App', 'Mealbo (in-app browser)');
  await expect(app.webPage.getByRole('heading', { level: 1 })).toHaveText('Mealbo');
  await button(app.inAppBrowser, 'Abbrechen').click();

  await press(app, 'Product Scan');
  await page.getByRole('textbox', { name: 'EAN-13' }).fill('2900000059016');
  await press(app, 'Scan');
  await app.expectPage('/product/details-offline/5901');
});

test('the host switch signs out before anything goes to the typed host', async ({ app, page }) => {
  await app.open(DEBUG);
  await app.signIn();
  // The same shop, by another name.
  const otherHost = `${app.origin}/other`;
  await page.route(`${otherHost}/**`, async (route) => {
    await route.fulfill({ response: await route.fetch({ url: route.request().url().replace(otherHost, app.origin) }) });
  });

  await press(app, 'Change Environment');
  await page.getByRole('textbox', { name: 'Host' }).fill(otherHost);
  await press(app, 'Change');

  const toOtherHost = () => app.restCalls.filter((call) => call.url().startsWith(otherHost));
  await expect.poll(toOtherHost).not.toHaveLength(0);
  expect(await app.isSignedIn()).toBe(false);
  expect(toOtherHost().filter((call) => 'authorization' in call.headers())).toEqual([]);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});
