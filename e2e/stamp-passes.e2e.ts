/*
 * Follows stamp passes from joining through collecting to rewards, along with the links that lead
 * into them. Customers start signed in through openAsMara, or as guests who log in on the way and
 * must arrive where the link pointed. The tests read the result on the screen and check the
 * recorded REST calls where a double tap or a repeated visit could send too much. The last group
 * runs against the gallery build and compares the wording of the progress displays.
 */
import type { DeliveryDates } from '@app/cart/cart.model';
import type { Page } from '@playwright/test';
import { GALLERY_DIST } from '../scripts/lib/build';
import { type App, goTo, REST } from './support/app';
import { button, expectNoModal } from './support/controls';
import { pullDown, swipeAndTap } from './support/gestures';
import { CUSTOMERS, openAsMara, submitLogin } from './support/login';
import { holdRequests } from './support/network';
import { askShop } from './support/shop';
import { expect, test } from './support/test';

const PASSES = '/tabs/home/dsp';

const tile = (app: App, name: string) => app.screen.getByRole('article', { name });
/**
 * The search stays inside the tab bar. Button names match in part, so "Status" is found whatever
 * number follows it.
 */
const segment = (app: App, name: string) => app.screen.locator('app-tab-swipe').getByRole('button', { name });

/**
 * Makes one call to the named plugin fail by replacing the bridge function inside the page. The
 * replacement lives in the page's memory, so a reload would drop it.
 */
const failNextPhoneCall = (page: Page, failing: string) =>
  page.evaluate((name) => {
    const bridge = window.Capacitor;
    // Taken off its object, the function would lose its this; bind keeps it attached to the
    // bridge.
    const working = bridge.nativePromise.bind(bridge);
    bridge.nativePromise = (plugin, method, options) => {
      if (plugin !== name) return working(plugin, method, options);
      // The original is put back before the rejection, so the next call to the plugin works again.
      // Calls to other plugins pass through and do not use up the failure.
      bridge.nativePromise = working;
      return Promise.reject(new Error('Not allowed'));
    };
  }, failing);

test('joining shows at once and a refusal is taken back; stopping asks, and hiding is undone', async ({
  app,
  page,
}) => {
  await openAsMara(app, PASSES);
  await expect(segment(app, 'Status')).toHaveText('Status 4');
  // Holding back the answer gives the test time to see the screen before the server has decided.
  const answer = await holdRequests(page, '**/Activate?*', { times: 1 });

  await button(tile(app, 'Weinreise'), 'Mitmachen').click();
  // The count rises from 4 to 5 and the tile leaves while the request is still open, so this is
  // the app's own assumption.
  await expect(segment(app, 'Status')).toHaveText('Status 5');
  await expect(tile(app, 'Weinreise')).toHaveCount(0);
  await answer({ status: 503, json: { errorType: 'DspServiceNotAvailableError', message: 'Later' } });
  await expect(app.toast).toContainText('Die Sammelpässe sind gerade nicht erreichbar');
  // The refusal must undo that assumption completely, which brings the count back to 4 and the
  // tile back for the next step.
  await expect(segment(app, 'Status')).toHaveText('Status 4');

  await button(tile(app, 'Weinreise'), 'Mitmachen').dblclick();
  await segment(app, 'Status').click();
  await expect(tile(app, 'Weinreise')).toContainText('Noch 6 Marken');
  // One call was refused and one succeeded. A third would mean that the second tap of the double
  // click had joined again.
  expect(app.restPaths.filter((path) => path === '/dsp/WINE/Activate')).toHaveLength(2);
  await app.expectAccessible();
  await button(app.screen, 'Weinreise').click();
  await app.expectPage(`${PASSES}/details/WINE`);
  await button(app.screen, 'Sammeln pausieren').click();
  await expect(page.getByRole('alertdialog')).toContainText('Sammeln pausieren?');
  // The question is open but unanswered, so nothing may have been sent yet.
  expect(app.restPaths).not.toContain('/dsp/WINE/Deactivate');
  await button(page.getByRole('alertdialog'), 'Pausieren').click();
  // The alert has to be gone from the page, as it would otherwise catch the taps meant for the
  // button below.
  await expect(page.locator('ion-alert')).toHaveCount(0);
  // The second tap must neither switch the pass back nor lead further than the overview.
  await button(app.screen, 'Sammelpass aus- oder einblenden').dblclick();
  await app.expectPage(PASSES);

  await segment(app, 'Neu').click();
  await swipeAndTap(tile(app, 'Küchenhelden'), 'Ausblenden');
  await expect(tile(app, 'Küchenhelden')).toHaveCount(0);
  // The switch brings up paused and hidden passes, where the tile returns with a button to show it
  // again.
  await app.screen.getByRole('switch').click();
  await expect(tile(app, 'Weinreise')).toContainText('Pausiert');
  await button(tile(app, 'Küchenhelden'), 'Einblenden').click();
  // Once shown again, the pass leaves this view, and switching back finds it among the new ones.
  await expect(tile(app, 'Küchenhelden')).toHaveCount(0);
  await app.screen.getByRole('switch').click();
  await expect(button(tile(app, 'Küchenhelden'), 'Mitmachen')).toBeVisible();
});

test('rewards are new until they were seen, and a shop code is copied and leads to the shop', async ({ app, page }) => {
  await openAsMara(app, PASSES);
  await expect(segment(app, 'Prämien').locator('.icon-trophy')).toBeVisible();
  await segment(app, 'Prämien').click();
  await expect(tile(app, 'Küchenmesser')).toContainText('Neu');
  await expect(tile(app, 'Brot und Backwaren')).toContainText('20%');
  await app.screen.getByRole('switch').click();
  await expect(tile(app, 'Bratpfanne').getByRole('button')).toHaveCount(0);
  await expect(app.screen.locator('app-dc-tile-transaction')).toContainText('Guetzli');
  await app.expectAccessible();

  await button(app.screen, 'Gratis-Küchenmesser').click();
  await app.expectPage(`${PASSES}/reward-details/R7`);
  // The code is read from the screen and later compared with what was copied, so the test needs no
  // fixed value.
  const code = await app.screen.getByText(/^VEMO-/).innerText();
  await failNextPhoneCall(page, 'Clipboard');
  await button(app.screen, 'Code kopieren').click();
  await expect(app.toast).toContainText('Der Code konnte nicht kopiert werden');
  await button(app.screen, 'Code kopieren').click();
  await expect(app.toast).toContainText('Der Code wurde kopiert');
  // The failed try was rejected before it reached the working bridge, so one write is expected,
  // with the code alone as its text.
  expect(await app.phoneCalls('Clipboard', 'write')).toEqual([{ string: code }]);
  await app.expectAccessible();

  await button(app.screen, 'Zurück').click();
  await expect(tile(app, 'Küchenmesser')).not.toContainText('Neu');
  await expect(segment(app, 'Prämien').locator('.icon-trophy')).toHaveCount(0);
  // Opening the same reward a second time must not report it again.
  await button(app.screen, 'Gratis-Küchenmesser').click();
  await app.expectPage(`${PASSES}/reward-details/R7`);
  const marks = app.restCalls.filter((request) => request.url().includes('mark-as-read'));
  // Both new rewards are reported in a single request; two separate calls would give two elements
  // here.
  expect(marks.map((request) => request.postDataJSON() as unknown)).toEqual([{ codes: ['R6', 'R7'] }]);

  // The wait starts before the click and is awaited afterwards, so the new window cannot slip
  // past.
  const opened = page.context().waitForEvent('page');
  await button(app.screen, 'Zum Prämienshop').click();
  await expect((await opened).getByRole('heading', { level: 1 })).toHaveText('Sammelprämien');
});

test('a link opens its tab again after the customer has chosen another', async ({ app }) => {
  const link = `${PASSES}?segment=dsp-rewards`;
  await openAsMara(app, link);
  await segment(app, 'Neu').click();
  await expect(tile(app, 'Weinreise')).toBeVisible();
  await app.tab('Mehr').click();
  await app.expectPage('/tabs/more');
  // Returning through the tab bar keeps the customer's choice: the link's segment must not be
  // applied a second time by itself.
  await app.tab('Start').click();
  await expect(tile(app, 'Weinreise')).toBeVisible();
  // The same address opened again as a link does count, although nothing in it has changed.
  await goTo(app, link);
  await expect(tile(app, 'Küchenmesser')).toBeVisible();
});

test('a link opens a pass for a guest, and for the customer after the login and a restart', async ({ app, page }) => {
  const link = '/apps/vemo-app/dsp/detail/ORGANIC';
  // The route has no limit, so loading keeps failing, even if the app repeats it, until the routes
  // are removed below.
  await page.route(`**${REST}/dsp?*`, (route) => route.fulfill({ status: 500, json: {} }));
  await app.open(link);
  await app.expectPage(`${PASSES}/details/ORGANIC`);
  await expect(app.screen).toContainText('Laden hat nicht geklappt');
  await page.unrouteAll();
  await button(app.screen, 'Erneut versuchen').click();
  // A guest cannot join yet, so this press leads to the login and the pass has to be back on the
  // screen afterwards.
  await button(app.screen, 'Mitmachen').click();
  await button(page, 'Mit Zelvo-ID anmelden').click();
  await submitLogin(app.webPage, CUSTOMERS.zelvoId);
  await expect(app.screen.getByRole('img', { name: '4 von 15 Marken gesammelt' })).toBeVisible();
  await expectNoModal(page);
  // The next open starts the app anew, and it has to find the session in storage.
  await app.sessionStored();

  await app.open(link);
  await app.expectPage(`${PASSES}/details/ORGANIC`);
  await segment(app, 'Alle Stufen').click();
  await expect(app.screen.locator('app-dsp-level')).toContainText(['erreicht', 'Stufe 2', 'Stufe 3']);
  await button(app.screen, 'Teilnahmebedingungen').click();
  await button(app.screen, 'So funktionieren Sammelpässe').click();
  await app.webPage.getByRole('link', { name: 'Zurück zur App' }).click();
  await button(app.screen, 'Gültige Produkte').click();
  await expect(app.screen.locator('app-product-tile')).toHaveCount(3);
  await app.expectAccessible();
  await app.screen.getByRole('button', { name: /^Alle \d+ Produkte anzeigen/ }).click();
  await expect(page).toHaveURL(/generic_product_list/);
  // Counting starts at zero, so this is a fourth product, one more than the three in the preview.
  // It has to exist but may lie outside the visible area.
  await expect(app.screen.locator('app-product-tile').nth(3)).toBeAttached();
});

test('a link to a reward asks a visitor for the loyalty login, and shows the reward after it', async ({
  app,
  page,
}) => {
  // The address names a reward that a visitor cannot see. After the login it appears without any
  // further navigation by the test.
  await app.open(`${PASSES}/reward-details/R7`);
  await expect(app.screen).toContainText('Deine Prämien warten auf dich');
  await button(app.screen, 'Jetzt anmelden').click();
  await button(page, 'Mit Zelvo-ID anmelden').click();
  await submitLogin(app.webPage, CUSTOMERS.zelvoId);
  await expect(app.screen.getByRole('heading', { name: 'Gratis-Küchenmesser' })).toBeVisible();
  await expectNoModal(page);
});

test('buying the products of a pass adds stamps and a reward, which a pull shows', async ({ app, page }) => {
  await openAsMara(app, `${PASSES}?segment=dsp-status`);
  // Coffee, wine for the minimum order, and the organic pasta that completes a level.
  const products = [
    { productId: '2009', quantity: 2 },
    { productId: '2012', quantity: 4 },
    { productId: '2111', quantity: 11 },
  ];
  // The cart, address and delivery slot are set by direct calls, which leaves the checkout and the
  // stamps as the part played on the screen.
  await askShop(app, 'POST', '/cart/fast-add?sort=Category', { products });
  const { addresses } = await askShop<{ addresses: { id: string }[] }>(app, 'GET', '/account/addresses/shipping');
  await askShop(app, 'PUT', `/cart/delivery-address/set/${addresses[0]?.id}?sort=Category`, {});
  const { deliveryDateGroups } = await askShop<DeliveryDates>(app, 'GET', '/cart/delivery-dates');
  // The slots come grouped, so they are flattened into one list before the one starting at twelve
  // is picked.
  const slots = deliveryDateGroups.flatMap(({ deliveryDates }) => deliveryDates);
  const atNoon = slots.find(({ deliveryTime }) => deliveryTime.startsWith('12'));
  await askShop(app, 'PUT', `/cart/delivery-dates/set/${atNoon?.key}?sort=Category`, {});
  await expect.poll(() => app.stored('STATE_preferences')).toContain('"dsp"');
  // The app starts again with the prepared cart, and the count before the purchase is fixed at 7.
  await app.reload();
  await expect(tile(app, 'Kaffeepass').getByRole('img', { name: '7 von 10 Marken gesammelt' })).toBeVisible();

  await goTo(app, '/shopping-cart');
  await button(app.screen, 'Zur Kasse').click();
  await button(app.webPage, 'Jetzt bezahlen').click();
  await expect(page.getByRole('heading', { name: 'Vielen Dank, Mara!' })).toBeVisible();

  await goTo(app, `${PASSES}?segment=dsp-status`);
  await pullDown(page);
  // Two packs of coffee add two stamps, 7 + 2 = 9. The pull has to fetch this, since the purchase
  // ended on another page.
  await expect(tile(app, 'Kaffeepass').getByRole('img', { name: '9 von 10 Marken gesammelt' })).toBeVisible();
  // The pull must also come to an end; an indicator left active would show loading that never
  // finishes.
  await expect(app.screen.locator('ion-refresher')).not.toHaveClass(/refresher-active/);
  await segment(app, 'Prämien').click();
  await expect(tile(app, '+500')).toBeVisible();
});

test.describe('in the gallery', () => {
  // The option is overridden for this group alone, so the tests above keep their usual build.
  test.use({ distDir: GALLERY_DIST });

  test('every display of a level says its progress in words', async ({ app, page }) => {
    await app.open('/gallery/stamps');
    // The position decides which wording belongs to which fill: empty is 0, half is 1 and full is
    // 2, so the half sample of Points has to say "6 von 12 Marken".
    const stamps = ['0 von 12 Marken', '6 von 12 Marken', '12 von 12 Marken'];
    const shares = ['0 Prozent', '50 Prozent', '100 Prozent'];
    for (const [display, words] of Object.entries({
      Points: stamps,
      PointsWithSublevels: stamps,
      ProgressBar: shares,
      ProgressBarWithSublevels: shares,
    })) {
      for (const [index, fill] of ['leer', 'halb', 'voll'].entries()) {
        const sample = page.getByRole('region', { name: `${display}, ${fill}`, exact: true });
        // The anchor matters, because without it "0 Prozent" would also be found in "50 Prozent"
        // and "100 Prozent". Each sample holds two images with the same wording.
        await expect(sample.getByRole('img', { name: new RegExp(`^${words[index]}`) })).toHaveCount(2);
      }
    }
    // This display is checked by its visible text, which words the progress differently from the
    // image names above.
    await expect(page.getByRole('article', { name: 'TextOnly, halb' })).toContainText('6 von 12 gesammelt');
    await app.expectAccessible();
  });
});
