import type { CDPSession, Page } from '@playwright/test';
import type { App } from '../support/app';
import { signInWithCart } from '../support/cart';
import { button } from '../support/login';
import { test } from '../support/test';
import { report } from './measure';

const BERRIES = '/tabs/products/category/m_0104';

async function goRound(app: App, page: Page): Promise<void> {
  await app.screen.locator('app-product-tile app-product-picture').first().click();
  await page.locator('app-product-details h1').waitFor();
  await app.screen.locator('app-header-cart-button button').click();
  await app.expectPage('/shopping-cart');
  await app.screen.locator('app-product-tile-cart').first().waitFor();
  await button(app.screen, 'Schliessen').click();
  await button(app.screen, 'Zurück').click();
  await app.expectPage(BERRIES);
}

async function memoryInUse(page: Page, devtools: CDPSession): Promise<number> {
  // The test's own record is none of the app's.
  await page.evaluate(() => (window.dispatchedActions.length = 0));
  // What one collection frees can make more free for the next.
  for (let count = 0; count < 3; count++) await devtools.send('HeapProfiler.collectGarbage');
  return (await devtools.send('Runtime.getHeapUsage')).usedSize;
}

test('memory', async ({ app, page }) => {
  test.setTimeout(900_000);
  await app.open(BERRIES);
  await signInWithCart(app, { 123: 2 });
  const devtools = await page.context().newCDPSession(page);

  let afterFive = 0;
  for (let round = 1; round <= 50; round++) {
    await goRound(app, page);
    if (round === 5) afterFive = await memoryInUse(page, devtools);
  }
  report(
    'memory after 50 rounds of list, product and cart, to that after 5',
    (await memoryInUse(page, devtools)) / afterFive,
    1.3,
    'times',
  );
});
