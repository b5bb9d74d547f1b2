import type { Page } from '@playwright/test';
import type { Report } from '../shop/reports/reports.model';
import type { App } from './support/app';
import { expect, test } from './support/test';

const DAY = 24 * 3_600_000;

async function events(app: App, wanted: string) {
  const sent = await app.phoneCalls<{ name: string; parameters: object }>('Firebase', 'logEvent');
  return sent.filter(({ name }) => name === wanted).map(({ parameters }) => parameters);
}

async function conversionsSince(page: Page, since: number) {
  const response = await page.request.get(`/phone/reports?since=${since}`);
  return ((await response.json()) as { reports: Report[] }).reports.filter(({ kind }) => kind === 'conversion');
}

async function walk(app: App, page: Page) {
  await app.expectPage('/tabs/home');
  await app.tab('Produkte').click();
  await app.expectPage('/tabs/products');
  await app.tab('Start').click();
  await app.expectPage('/tabs/home');
  await app.screen.getByRole('button', { name: 'Produkte suchen' }).click();
  await app.expectPage('/search');
  await app.screen.getByRole('button', { name: 'Abbrechen' }).click();
  await app.expectPage('/tabs/home');
  await app.screen.getByRole('button', { name: 'Warenkorb' }).click();
  await expect(page.getByRole('dialog', { name: 'Anmeldung' })).toBeVisible();
}

test('a walk through the app arrives at the phone and the shop, and the drawer lists it', async ({ app, page }) => {
  const start = Date.now();
  await app.open();
  await walk(app, page);

  const screens = await app.phoneCalls<{ screenName: string }>('Firebase', 'setScreenName');
  expect(screens.map(({ screenName }) => screenName).join(' ')).toBe(
    '/tabs/home /tabs/products /tabs/home /search /tabs/home /login/login-page-shop',
  );
  const views = await events(app, 'screen_view_custom');
  expect(views).toHaveLength(screens.length);
  expect(views[0]).toEqual({ event_nameVemo: 'content', screen_type: 'home' });
  expect(await events(app, 'navigation')).toMatchObject([
    { event_attribute2: 'Main Footer', event_attribute3: 'products', screen_type: 'home' },
    { event_attribute2: 'Main Footer', event_attribute3: 'home' },
    { event_attribute2: 'Brand Header', event_attribute3: 'Search' },
    { event_attribute2: 'Brand Header', event_attribute3: 'Cart' },
  ]);
  expect(await app.phoneCalls('Firebase', 'setUserProperty')).toContainEqual({ name: 'screen_language', value: 'de' });
  expect(await conversionsSince(page, start)).toMatchObject([
    {
      detail: { u1: 'anonymous', u3: 'ch-de', u4: 'other', u8: 'not_set', u27: 'iOS', src: '1000000', cat: 'appstart' },
    },
  ]);

  const [key] = await app.phoneCalls<{ value: string }>('MarketingCloud', 'setContactKey');
  expect(key?.value).toMatch(/^vch_[\w-]+$/);
  expect(await app.phoneCalls('MarketingCloud', 'setAttribute')).toEqual([
    { name: 'appSprache', value: 'de' },
    { name: 'logintyp', value: 'anonym' },
    { name: 'Contact Key', value: key?.value },
  ]);

  await page.keyboard.press('Alt+P');
  const drawer = page.getByRole('dialog', { name: 'Simulated phone' });
  const log = drawer.getByRole('list', { name: 'Log' });
  for (const [topic, line] of [
    ['Analytics', '/login/login-page-shop'],
    ['Push', 'logintyp · anonym'],
    ['Reports', 'appstart'],
  ] as const) {
    await drawer.getByRole('radio', { name: topic }).check();
    await expect(log).toContainText(line);
  }
});

test('nothing of the same walk leaves a desktop browser', async ({ app, page }) => {
  const start = Date.now();
  await app.open('/?platform=web');
  await walk(app, page);

  expect(await app.actions('[Analytics] Track navigation event')).toHaveLength(4);
  expect(await conversionsSince(page, start)).toEqual([]);
  expect(await app.state('preferences')).toMatchObject({ appReview: { openCount: 0 } });
});

for (const [locale, question, rateNow] of [
  ['de-CH', 'Gefällt dir die Vemo-App?', 'Jetzt bewerten'],
  ['fr-CH', 'L’app Vemo vous plaît ?', 'Donner mon avis'],
] as const) {
  test.describe(locale, () => {
    test.use({ locale });

    test('an Android phone asks for a rating at a start after more than a week', async ({ app, page }) => {
      await page.clock.install();
      await app.open('/?platform=android');
      await page.clock.fastForward(8 * DAY);
      await expect.poll(() => app.stored('STATE_preferences')).toContain('"openCount":1');
      await app.reload();

      const dialog = page.getByRole('alertdialog', { name: question });
      await expect(dialog).toBeVisible();
      await app.expectAccessible();
      await dialog.getByRole('button', { name: rateNow }).click();
      await app.expectPage('/tabs/home');

      const store = 'market://details?id=example.vemo.app';
      expect(await app.phoneCalls('AppLauncher', 'openUrl')).toEqual([{ url: store }]);
      expect(await events(app, 'clickout')).toMatchObject([{ event_attribute3: store }]);
    });
  });
}
