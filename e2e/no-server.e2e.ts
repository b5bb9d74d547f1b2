/*
 * Cuts the app off from its server and checks that a customer or guest still gets somewhere on
 * every address tried. The app first starts normally and saves its preferences; then the requests
 * are made to fail, the app is reloaded, and each address is opened and handed to `expectAnEnd`.
 * The last tests start directly at an address whose data was never loaded, and let the retry
 * succeed.
 */
import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { scrollUntilFilled } from './support/gestures';
import { inGroups, PAGES, PAGES_OF_CUSTOMERS } from './support/pages';
import { expect, test } from './support/test';

const SERVER = '**/rest/**';

const PLACEHOLDERS =
  'ion-skeleton-text, ion-spinner, app-row-placeholder, app-product-list-skeleton, app-product-tile-skeleton, [aria-busy=true]';

/** Leads back by itself, with a toast that says why. */
const SIMILAR_PRODUCTS = '/products/similar/1101';
/** Does not open without a network, and a toast says why. */
const REFUSED_OFFLINE = /category\/|generic_product_list|locations\/(results|details)|^\/search|^\/scanner\/products/;

/**
 * This page leaves by itself, so the check that the address was reached could not hold for it.
 */
const pages = PAGES.filter((url) => url !== SIMILAR_PRODUCTS);
const pagesOffline = [...pages, ...PAGES_OF_CUSTOMERS].filter((url) => !REFUSED_OFFLINE.test(url));

const failAtEverything = (page: Page) => page.route(SERVER, (route) => route.fulfill({ status: 500 }));

/**
 * Both halves are needed: the requests break off, and the phone itself reports that it has no
 * connection.
 */
async function disconnect(page: Page): Promise<void> {
  await page.route(SERVER, (route) => route.abort('internetdisconnected'));
  await page.evaluate(() => window.phone.setConnected(false));
}

/** Something to read and a way to go on, and nowhere on the page a placeholder that stays. */
async function expectAnEnd(app: App, page: Page): Promise<void> {
  const { screen } = app;
  // Words in the header do not count, because a page with nothing but a title gives nothing to
  // read.
  const words = screen.locator(':scope > :not(ion-header)').getByText(/\w/).filter({ visible: true });
  await expect(words.first()).toBeVisible();
  await scrollUntilFilled(screen.locator(PLACEHOLDERS).filter({ visible: true }));
  await expect(page.locator('ion-modal, ion-alert, app-loading-spinner .veil')).toHaveCount(0);
  // Any one of three is enough: the tab bar, a button at the start of the header, or a button to
  // close or cancel.
  const wayBack = page
    .getByRole('tablist')
    .or(screen.locator('ion-header .start button'))
    .or(screen.getByRole('button', { name: /^(Schliessen|Abbrechen)$/ }));
  await expect(wayBack.filter({ visible: true }).first()).toBeVisible();
}

test.use({ contextOptions: { reducedMotion: 'reduce' } });

for (const { name, signedIn, breakOff, urls } of [
  { name: 'a guest whose server fails', signedIn: false, breakOff: failAtEverything, urls: pages },
  { name: 'a customer whose server fails', signedIn: true, breakOff: failAtEverything, urls: PAGES_OF_CUSTOMERS },
  { name: 'a customer without a network', signedIn: true, breakOff: disconnect, urls: pagesOffline },
]) {
  // Addresses are tested in groups, so one start of the app serves several of them. Each is its
  // own step, which shows in the report where a group failed.
  for (const group of inGroups(urls)) {
    test(`${name} can go on from ${group[0]} and what follows`, async ({ app, page }) => {
      test.slow();
      await app.open();
      await app.skipTutorials();
      if (signedIn) await app.signIn();
      // The preferences are saved with a delay. Reloading before they are stored would lose what
      // was just set.
      await expect.poll(() => app.stored('STATE_preferences')).toContain('"dsp"');
      await breakOff(page);
      await app.reload();
      for (const url of group) {
        await test.step(url, async () => {
          await app.dispatch({ type: '[App] open url', url });
          await app.expectPage(url);
          await expectAnEnd(app, page);
        });
      }
    });
  }
}

for (const [url, content] of [
  ['/tabs/lists/shopping-list-product-details/2', 'Servietten'],
  ['/tabs/home/locations/search/stores', 'Vemo Zürich Oerlikon'],
] as const) {
  test(`${url} as first address waits for what has never been loaded`, async ({ app, page }) => {
    await app.open();
    await app.signIn();
    // The second start happens with the server already failing, so the page must offer a retry and
    // must not show the content.
    await failAtEverything(page);
    await app.open(url);
    const retry = app.screen.locator('app-load-failed').getByRole('button');
    await expect(retry).toBeVisible();
    await expect(app.screen.getByText(content)).toHaveCount(0);
    await page.unrouteAll();
    await retry.click();
    await expect(app.screen.getByText(content).first()).toBeVisible();
  });
}
