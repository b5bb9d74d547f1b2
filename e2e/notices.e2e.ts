/*
 * Covers the messages that come up unasked: no connection, a crisis banner, a locked address, a
 * retailer's alert, and silence when the server gives nothing useful. Each situation is set up by
 * answering requests in the browser or by cutting the connection. Two tests replace the page's
 * clock before the app opens, so that waiting times pass at once and under the test's control.
 */
import { REST } from './support/app';
import { BLOCKED_SCRIPT, expect, provoke, test } from './support/test';

test('offline, the search says why it stays shut and leaves no trace', async ({ app, page, context }) => {
  await app.open();
  await app.dispatch({ type: '[App] open url', url: '/tabs/home/category/m_0101' });
  await app.expectPage('/tabs/home/category/m_0101');
  await expect(app.screen.getByText('Gratislieferung')).toBeVisible();

  await context.setOffline(true);
  await expect(app.screen.locator('app-header').getByRole('status')).toHaveText('Keine Internetverbindung');
  // Neither checking the connection nor tapping the search may send a request while offline, so
  // the count has to be the same at the end.
  const callsBefore = app.restCalls.length;
  await app.screen.getByRole('button', { name: 'Verbindung erneut prüfen' }).click();
  await app.screen.getByRole('button', { name: 'Produkte suchen' }).click();
  await expect(page.locator('ion-toast')).toContainText('Dafür brauchst du eine Internetverbindung.');
  await expect(app.toast).toHaveJSProperty('duration', 5000);
  await app.expectPage('/tabs/home/category/m_0101');
  await app.expectAccessible();
  expect(app.restCalls).toHaveLength(callsBefore);

  await context.setOffline(false);
  await expect(app.screen.getByText('Keine Internetverbindung')).toBeHidden();
  await app.screen.getByRole('button', { name: 'Zurück' }).click();
  await app.expectPage('/tabs/home');
});

test('a crisis banner opens, hides for good, and makes way for the next one', async ({ app, page }) => {
  // The handler below reads this variable at every request, so a new value changes the next
  // answer. The text stays the same, which leaves the id as the only thing that marks a new
  // banner.
  let id = 'storm';
  const text = 'Wegen des Sturms kann sich deine Lieferung heute um bis zu zwei Stunden verspäten.';
  await page.route('**/cms/crisis-banner*', (route) =>
    route.fulfill({ json: { banner: { id, text, color: 'warning' } } }),
  );
  const restartLater = async () => {
    // Moves the clock on by 61 seconds before the restart.
    await page.clock.fastForward(61_000);
    // Waiting for the answer, and then for the page's content, gives a banner the chance to
    // appear. Otherwise the check that there is none could pass too early.
    const answered = page.waitForResponse('**/cms/crisis-banner*');
    await app.reload();
    await answered;
    await expect(app.screen.getByText('Gratislieferung')).toBeVisible();
  };
  await page.clock.install();
  await app.open();
  const strip = app.screen.locator('.strip');
  await expect(strip).toHaveCSS('background-color', 'rgb(255, 201, 77)');
  const collapsed = await strip.evaluate(({ clientHeight }) => clientHeight);

  await strip.getByRole('button', { name: 'Ganze Meldung' }).click();
  await expect(strip.getByRole('button')).toHaveText(['', 'Meldung ausblenden']);
  // The opened strip must be more than 44 pixels taller than before, which leaves room for the
  // button below the text.
  expect(await strip.evaluate(({ clientHeight }) => clientHeight)).toBeGreaterThan(collapsed + 44);
  await app.expectAccessible();
  await strip.getByRole('button', { name: 'Meldung ausblenden' }).click();
  await app.skipTutorials();
  await app.tab('Listen').click();
  await app.expectPage('/tabs/lists');
  await expect(page.getByText(text)).toHaveCount(0);

  // Lets the delayed saving run. The restart may come only once the hidden banner's id is in the
  // storage, or the banner would return.
  await page.clock.fastForward(3000);
  await expect.poll(() => app.stored('STATE_preferences')).toContain('storm');
  await restartLater();
  await expect(page.getByText(text)).toHaveCount(0);
  id = 'snow';
  await restartLater();
  await expect(strip).toContainText(text);
});

test('a locked address is explained once, until the web host answers again', async ({ app, page }) => {
  // Counts how often the lockout has been set; a growing number shows that the app is still
  // checking.
  const probes = () => app.actions('[IpLockout] set ip lockout').then(({ length }) => length);
  const modal = page.locator('ion-modal');
  await page.clock.install();
  await page.route(`**${REST}/**`, (route) => route.fulfill({ status: 451 }));
  await page.route('**/myip.json*', (route) => route.fulfill({ json: { userip: '203.0.113.7' } }));
  // The app takes this file as the sign that the web host answers. As long as it cannot be loaded,
  // the lock stays.
  await page.route('**/img/pixel.json*', (route) => route.abort());
  await app.open();
  await expect(modal.getByRole('heading', { level: 1 })).toHaveText('Deine IP-Adresse 203.0.113.7 ist gesperrt');
  await app.expectAccessible();

  await page.keyboard.press('Escape');
  await expect(modal).toHaveCount(0);
  const probesBefore = await probes();
  // `runFor` fires every timer due on the way, as the repeated checks need. More of them must
  // follow, yet the closed explanation must not open again.
  await page.clock.runFor(5000);
  await expect.poll(probes).toBeGreaterThan(probesBefore);
  await expect(modal).toHaveCount(0);
  await page.getByRole('button', { name: 'Ganze Meldung' }).click();
  // A double tap must open one explanation, not two.
  await page.getByRole('button', { name: 'Mehr erfahren' }).dblclick();
  await expect(modal).toHaveCount(1);

  // With the file within reach again, the next check has to clear both the open explanation and
  // the strip without a tap.
  await page.unroute('**/img/pixel.json*');
  await page.clock.runFor(5000);
  await expect(modal).toHaveCount(0);
  await expect(page.locator('.strip')).toHaveCount(0);
});

test("the retailer's alert is shown without its scripts, and its button leads on", async ({ app, page }) => {
  provoke(page, BLOCKED_SCRIPT);
  // One harmless tag beside three carriers of script: an `onload`, an `onmouseover` and a `script`
  // element. The bold word must survive and the rest must be gone from the page.
  const text =
    'Jetzt <b>neu</b><svg onload="console.error(\'ran\')"></svg><i onmouseover="console.error(\'ran\')">!</i><script>console.error("ran")</script>';
  const modals = [{ title: 'Sammelpässe', text, linkText: 'Ansehen', url: '/tabs/home/dsp' }];
  await page.route('**/cms/alert-modals*', (route) => route.fulfill({ json: { modals } }));
  await app.open();
  await expect(page.getByRole('alertdialog').locator('b')).toHaveText('neu');
  // The page's security policy would keep them from running even if nobody had taken them out.
  await expect(page.getByRole('alertdialog').locator('svg, script, [onmouseover]')).toHaveCount(0);
  await app.expectAccessible();
  await page.getByRole('button', { name: 'Ansehen' }).click();
  await app.expectPage('/tabs/home/dsp');
});

// An answer without the expected fields and an outright failure have to end alike: a page that
// works, with no strip and no toast.
for (const [server, answer] of [
  ['an empty', { json: {} }],
  ['a failing', { status: 500, body: 'Internal error' }],
] as const) {
  test(`the app is usable with ${server} server`, async ({ app, page }) => {
    await page.route(`**${REST}/**`, (route) => route.fulfill(answer));
    await app.open();
    // Waits until the app has asked for the banners, so the answer under test has come into play
    // before the checks.
    await expect.poll(() => app.restPaths).toContain('/cms/promotion-banners');
    await app.tab('Produkte').click();
    await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText('Produkte');
    await expect(page.locator('.strip, ion-toast')).toHaveCount(0);
  });
}
