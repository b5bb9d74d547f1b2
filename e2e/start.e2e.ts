import { REST } from './support/app';
import { holdRequests } from './support/network';
import { expect, provoke, test } from './support/test';

const PREFERENCES = 'STATE_preferences';

for (const platform of ['ios', 'android', 'web']) {
  test(`nothing leaves before the session check has answered, as ${platform}`, async ({ app, page }) => {
    const letCheckPass = await holdRequests(page, '**/knock-knock*');
    await app.open(`/?platform=${platform}`);
    await expect(page.getByRole('heading', { name: 'Willkommen bei Vemo' })).toBeVisible();
    await expect.poll(() => app.actions('[Cms] update promotion banners')).toHaveLength(1);
    expect(app.restPaths).toEqual(['/knock-knock']);

    await letCheckPass();
    await expect(page.getByText('Gratislieferung')).toBeVisible();
    await expect
      .poll(() => app.restPaths)
      .toEqual(
        expect.arrayContaining([
          '/config',
          '/messages/since/1678791918975',
          '/cms/crisis-banner',
          '/cms/content-teasers',
        ]),
      );
    for (const call of app.restCalls) {
      const headers = call.headers();
      expect(new URL(call.url()).searchParams.getAll('language')).toEqual(['de']);
      expect(headers['device_id']).toMatch(/^[\w-]{16,}$/);
      expect(headers['x-device-infos']).toMatch(
        new RegExp(`^platform=${platform}, osVersion=.+, appVersion=1\\.7\\.0$`),
      );
      expect(headers['authorization']).toBeUndefined();
    }
    await expect(page.locator('vemo-phone')).toHaveCount(platform === 'web' ? 0 : 1);
  });
}

test.use({ hasCrisisNotice: true });

test('a closed notice stays closed, and damaged preferences do no harm', async ({ app, page }) => {
  const notice = page.getByText('Gratislieferung');
  await page.clock.install();
  await app.open();
  await page.locator('app-sitewide-banner').getByRole('button').click();
  await page.clock.runFor(4000);
  await expect.poll(() => app.stored(PREFERENCES)).toContain('free-delivery');
  await app.reload();
  await expect(page.getByText('Liefertermine')).toBeVisible();
  await expect(notice).toBeHidden();

  await page.clock.runFor(4000);
  await app.replaceStored(PREFERENCES, '{"dismissedSitewideBanners":["free-delivery"]}');
  await app.reload();
  expect(await app.state('preferences')).toMatchObject({
    dismissedSitewideBanners: ['free-delivery'],
    dismissedTutorials: [],
  });

  await page.clock.runFor(4000);
  await app.replaceStored(PREFERENCES, '{no JSON');
  await app.reload();
  await expect(notice).toBeVisible();
});

for (const platform of ['ios', 'web']) {
  test(`a change of language starts the app again in that language, as ${platform}`, async ({ app, page }) => {
    await app.open(`/tabs/lists?platform=${platform}`);
    await page.locator('app-tutorial-modal').getByRole('button', { name: 'Schliessen' }).click();
    await expect(page.getByText('Gratislieferung')).toBeVisible();
    const reloaded = page.waitForEvent('load');
    const callsBefore = app.restCalls.length;
    await app.dispatch({ type: '[i18n] Change language', language: 'fr' });
    await reloaded;

    await expect(app.tab('Accueil')).toBeVisible();
    await expect(page.getByText(/Livraison/).first()).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', 'fr');
    const languages = app.restCalls.slice(callsBefore).map((call) => new URL(call.url()).searchParams.get('language'));
    expect(new Set(languages)).toEqual(new Set(['fr']));
  });
}

test('maintenance shuts the app until the server is back, also across a pause', async ({ app, page }) => {
  const checks = () => app.restPaths.filter((path) => path === '/knock-knock').length;
  await page.clock.install();
  await page.route(`**${REST}/**`, (route) =>
    route.fulfill({ status: 503, json: { errorType: 'MaintenanceMode', message: 'Back soon' } }),
  );
  await app.open();
  const strip = page.getByText('Wartungsarbeiten');
  await expect(strip).toBeVisible();

  await page.getByRole('button', { name: 'Produkte suchen' }).click();
  await expect(app.toast).toContainText('Unser Shop wird gerade gewartet');
  await page.evaluate(() => window.phone.pause());
  const beforeResume = checks();
  await page.evaluate(() => window.phone.resume());
  await expect.poll(checks).toBe(beforeResume + 1);
  await page.clock.runFor(5000);
  await expect.poll(checks).toBe(beforeResume + 2);
  expect(new Set(app.restPaths)).toEqual(new Set(['/knock-knock']));

  await page.unrouteAll({ behavior: 'wait' });
  await page.clock.runFor(5000);
  await expect(strip).toBeHidden();
});

test('a crash in the first seconds is reported at once', async ({ app, page, request }) => {
  provoke(page, /Broke at once/);
  const since = Date.now();
  await page.addInitScript(() => localStorage.setItem('enableFullSentryLogging', 'true'));
  await page.clock.install();
  await app.open();
  // From here on, nothing happens that waits for the phone to be at rest.
  await expect(async () => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 200)).toPass();
  await page.evaluate(() => window.dispatchEvent(new ErrorEvent('error', { error: new Error('Broke at once') })));
  await expect.poll(async () => (await request.get(`/phone/reports?since=${since}`)).text()).toContain('Broke at once');
});

test('crashes reach the reporting service without secrets, and not at all without an address', async ({
  app,
  page,
  request,
}) => {
  provoke(page, /Broke at/);
  const since = Date.now();
  const reports = async () => (await request.get(`/phone/reports?since=${since}`)).text();
  await page.addInitScript(() => localStorage.setItem('enableFullSentryLogging', 'true'));
  await app.open('/tabs/more?code=SECRET');
  await page.evaluate(() =>
    window.dispatchEvent(new ErrorEvent('error', { error: new Error('Broke at /x?access_token=SECRET') })),
  );
  await expect.poll(reports).toContain('Broke at /x?access_token=[hidden]');
  await expect.poll(reports).toContain('"kind":"attachment"');
  expect(await reports()).not.toContain('SECRET');

  await page.route('/tabs/home', async (route) => {
    const html = await (await route.fetch()).text();
    await route.fulfill({
      contentType: 'text/html',
      body: html.replace(/(id="vemo-settings">)[^<]*/, '$1{"debugConsole":true}'),
    });
  });
  await page.clock.install();
  await app.open('/tabs/home');
  const sent: string[] = [];
  page.on('request', (outgoing) => sent.push(outgoing.url()));
  await page.clock.runFor(10_000);
  await expect(page.getByText('Gratislieferung')).toBeVisible();
  expect(await page.evaluate(() => '__SENTRY__' in window)).toBe(false);
  expect(sent.filter((url) => /\/(api|ddm)\//.test(url))).toEqual([]);
});
