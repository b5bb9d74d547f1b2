import { type App, goTo, REST } from './support/app';
import { button, expectNoModal } from './support/controls';
import { changeCouponList, COUPONS } from './support/coupons';
import { swipeAndTap } from './support/gestures';
import { CUSTOMERS, openAsMara, signInWithZelvoId, submitLogin } from './support/login';
import { holdRequests } from './support/network';
import { BLOCKED_SCRIPT, expect, provoke, test } from './support/test';

const STATUS_REQUESTS = `**${REST}/dc/action/**`;
const OUT_OF_ORDER = { status: 503, json: { errorType: 'DcServiceNotAvailableError', message: 'Later' } };

const tile = (app: App, words: string) => app.screen.getByRole('article', { name: words });
const myCoupons = (app: App) => app.screen.getByRole('button', { name: /^Meine Bons/ });
const statusRequests = (app: App) => app.restPaths.filter((path) => path.startsWith('/dc/action/'));

test('a guest browses, signs in for the first activation, and then one tap activates', async ({ app, page }) => {
  await app.open(COUPONS);
  await button(page.locator('app-tutorial-modal'), 'Schliessen').click();
  await expectNoModal(page);
  await button(tile(app, 'Schokolade'), 'Aktivieren').click();
  await button(page, 'Mit Zelvo-ID anmelden').click();
  await submitLogin(app.webPage, CUSTOMERS.zelvoId);
  await expect(myCoupons(app)).toContainText('3/20');
  await expectNoModal(page);
  expect(statusRequests(app)).toEqual([]);

  const letPass = await holdRequests(page, STATUS_REQUESTS);
  const activate = tile(app, 'Schokolade').getByRole('button', { name: 'Aktivieren' });
  await activate.dblclick();
  await expect(activate).toBeDisabled();
  await expect(myCoupons(app)).toContainText('3/20');
  await letPass();
  await expect(tile(app, 'Schokolade')).toContainText('Aktiviert');
  await expect(myCoupons(app)).toContainText('4/20');
  expect(statusRequests(app)).toEqual(['/dc/action/Activate']);

  await button(app.screen, 'Eingelöst').click();
  await expect(app.screen.getByRole('article').first()).toContainText('Guetzli');
  await app.expectAccessible();
});

test.describe('in French with text at 200 %', () => {
  test.use({ locale: 'fr-CH' });

  test('a coupon says in full what it is for', async ({ app, page }) => {
    await app.open();
    await app.skipTutorials();
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    await goTo(app, COUPONS);
    const texts = app.screen.locator('app-dc-tile p');
    const isNew = app.screen.getByText('Nouveau').first();
    await expect(isNew).toBeVisible();
    const cutOff = await texts.evaluateAll((all) =>
      all.filter((text) => text.scrollHeight > text.clientHeight + 1).map((text) => text.textContent),
    );
    expect(cutOff).toEqual([]);
    const linesOfFlag = await isNew.evaluate((flag) => {
      const words = document.createRange();
      words.selectNodeContents(flag);
      return words.getClientRects().length;
    });
    expect(linesOfFlag).toBe(1);
  });
});

test('near the limit a group activates as many as fit, and at the limit one makes room', async ({ app, page }) => {
  provoke(page, /^400 PUT .*\/dc\/action\/Activate/);
  await openAsMara(app, COUPONS);
  await expect(myCoupons(app)).toContainText('3/20');
  const { dc } = await app.state<{ dc: { code: string; status: string; group?: object }[] }>('dc');
  const open = dc.filter(({ status, group }) => status === 'OPEN' && !group).map(({ code }) => code);
  await app.dispatch({ type: '[DC] activate', dcSelection: { dc: dc[0], codes: open.slice(0, 15) } });
  await expect(myCoupons(app)).toContainText('18/20');

  await goTo(app, `${COUPONS}/details/BOOSTER`);
  await button(app.screen, 'Alle aktivieren').click();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('2 von 4 Bons');
  await button(dialog, 'Aktivieren').click();
  await expect(dialog).toHaveCount(0);
  await expect(button(app.screen, 'Bon deaktivieren')).toHaveCount(2);

  await button(app.screen, 'Bon aktivieren').first().click();
  await expect(dialog).toContainText('Du hast schon 20 Bons aktiviert');
  await button(dialog, 'Aktivierte Bons').click();
  await app.expectPage(`${COUPONS}/active-list`);
  await expect(dialog).toHaveCount(0);
  await app.expectAccessible();
  await button(tile(app, 'Backwaren'), 'Deaktivieren').click();
  await expect(tile(app, 'Backwaren')).toHaveCount(0);

  await button(app.screen, 'Zurück').click();
  await app.expectPage(`${COUPONS}/details/BOOSTER`);
  await button(app.screen, 'Bon aktivieren').first().click();
  await expect(button(app.screen, 'Bon deaktivieren')).toHaveCount(3);
});

test('the filter works on a copy, changes the list when applied, and survives a restart', async ({ app, page }) => {
  await openAsMara(app, COUPONS);
  const filter = page.locator('app-dc-filter');
  const firstTile = app.screen.getByRole('article').first();
  const wineClub = filter.getByRole('switch', { name: 'Uvalia' });

  await button(app.screen, 'Filtern und sortieren').click();
  await wineClub.click();
  await expect(button(filter, '3 Bons anzeigen')).toBeVisible();
  await app.expectAccessible();
  await button(filter, 'Abbrechen').click();
  await expectNoModal(page);
  await expect(firstTile).toContainText('Backwaren');

  await button(app.screen, 'Filtern und sortieren').click();
  await expect(wineClub).not.toBeChecked();
  await filter.getByRole('button', { name: 'Produktarten' }).click();
  await filter.getByRole('switch', { name: 'Fleisch, Fisch' }).click();
  await button(filter, 'Zurück').click();
  await expect(filter.getByRole('switch', { name: 'Fleisch, Fisch' })).toHaveCount(0);
  await expect(filter).toContainText('1 ausgewählt');
  await filter.getByRole('radio', { name: 'Am längsten gültig' }).click();
  await button(filter, '2 Bons anzeigen').click();
  await expect(app.screen.getByRole('article')).toContainText(['Geflügel', 'Meeresfrüchte']);

  await expect.poll(() => app.stored('STATE_dc')).toContain('"selectedSortOption":"OiRtlongest"');
  await app.reload();
  await expect(app.screen.getByText('Fleisch, Fisch')).toBeVisible();
  await expect(app.screen.getByRole('article')).toContainText(['Geflügel', 'Meeresfrüchte']);
});

test('favourite and hide show at once, by swipe and by button, and return when refused', async ({ app, page }) => {
  await openAsMara(app, COUPONS);
  const wine = tile(app, 'Rotweine');
  const star = wine.getByRole('img', { name: 'Favorit' });

  const answerNext = await holdRequests(page, STATUS_REQUESTS);
  await swipeAndTap(wine, 'Favorit');
  await expect(star).toBeVisible();
  await swipeAndTap(tile(app, 'Schokolade'), 'Ausblenden');
  await expect(tile(app, 'Schokolade')).toHaveCount(0);
  for (let count = 0; count < 2; count++) await answerNext(OUT_OF_ORDER);
  await expect(app.toast).toContainText('nicht erreichbar');
  await expect(star).toHaveCount(0);
  await expect(tile(app, 'Schokolade')).toBeVisible();
  await page.unroute(STATUS_REQUESTS);

  await button(wine, 'Details zum Bon').click();
  await app.expectPage(`${COUPONS}/details/RED-WINE`);
  await button(app.screen, 'Favorit').click();
  await expect(button(app.screen, 'Favorit')).toHaveAttribute('aria-pressed', 'true');
  await button(app.screen, 'Favorit').click();
  await button(app.screen, 'Bon ausblenden').click();
  await app.expectPage(COUPONS);
  await expect(wine).toHaveCount(0);

  await button(app.screen, 'Filtern und sortieren').click();
  await page.getByRole('switch', { name: 'Nur ausgeblendete Bons' }).click();
  await button(page, '2 Bons anzeigen').click();
  await button(wine, 'Einblenden').click();
  await expect(app.screen.getByRole('article')).toContainText(['Bier']);
});

test('a coupon’s page works as the first address, with its products', async ({ app, page }) => {
  provoke(page, BLOCKED_SCRIPT);
  await app.open();
  await signInWithZelvoId(app);
  await changeCouponList(page, (dcs) => dcs.map((dc) => ({ ...dc, textCondition2: '<b onclick="x()">Fett</b>' })));
  await app.open(`${COUPONS}/details/PASTA`);
  await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText('30% Rabatt');
  await expect(app.screen.getByText('Fett')).not.toHaveAttribute('onclick');

  await page.route(STATUS_REQUESTS, (route) => route.fulfill({ json: { errors: [{ errorType: 'DcOtherError' }] } }));
  await button(app.screen, 'Bon aktivieren').click();
  await expect(app.toast).toContainText('schiefgelaufen');
  await expect(button(app.screen, 'Bon aktivieren')).toBeEnabled();

  await button(app.screen, 'Gültig für diese Produkte').click();
  const products = app.screen.locator('app-product-tile');
  await expect(products).toHaveCount(3);
  await app.expectAccessible();
  await products.first().locator('app-add-to-cart').getByRole('button').first().click();
  await expect.poll(() => app.restPaths).toContain('/cart/fast-add');
  await app.screen.getByRole('button', { name: /^Alle \d+ Produkte anzeigen/ }).click();
  await expect(page).toHaveURL(/generic_product_list/);
  await expect(app.screen.locator('app-product-tile').nth(3)).toBeVisible();
});

test('a link to a coupon that the list lacks says so', async ({ app, page }) => {
  provoke(page, /^404 GET .*\/NO-SUCH-CODE/);
  await app.open(`${COUPONS}/details/NO-SUCH-CODE`);
  await expect(app.screen.getByRole('heading', { name: 'Diesen Bon gibt es nicht' })).toBeVisible();
});

test('the activated coupons show without a network, but never to the next customer', async ({ app, page }) => {
  await openAsMara(app, `${COUPONS}#my-coupons`);
  await expect.poll(() => app.stored('STATE_dc')).toContain('"activeCountCurrent":3');
  await page.evaluate(() => window.phone.setConnected(false));
  await app.reload();
  await expect(tile(app, 'Backwaren')).toContainText('Aktiviert');

  await page.evaluate(() => window.phone.setConnected(true));
  await app.dispatch({ type: '[Auth] logout' });
  await expect.poll(() => app.stored('STATE_dc')).not.toContain('ACTIVE');
  await expect(app.inAppBrowser).toBeHidden();
  await signInWithZelvoId(app, CUSTOMERS.linked);
  await goTo(app, `${COUPONS}#redeem-coupons`);
  await expect(app.screen.getByText('Noch keine Bons eingelöst')).toBeVisible();
  await button(app.screen, 'Zu meinen Bons').click();
  await expect(app.screen.getByText('Noch keine Bons aktiviert')).toBeVisible();
  // As the server may write it: without the leading slash.
  await app.dispatch({ type: '[App] open url', url: `${COUPONS.slice(1)}#redeem-coupons` });
  await expect(app.screen.getByText('Noch keine Bons eingelöst')).toBeVisible();
});

test('a first load that fails says so, and can be tried again', async ({ app, page }) => {
  await page.route(`**${REST}/dc?*`, (route) => route.fulfill({ status: 500 }));
  await app.open();
  await app.skipTutorials();
  await goTo(app, COUPONS);
  const retry = app.screen.locator('app-load-failed').getByRole('button');
  await expect(retry).toBeVisible();
  await page.unrouteAll();
  await retry.click();
  await expect(tile(app, 'Backwaren')).toBeVisible();
});
