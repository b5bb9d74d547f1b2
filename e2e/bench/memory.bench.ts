import type { Page } from '@playwright/test';
import type { App } from '../support/app';
import { signInWithCart } from '../support/cart';
import { button } from '../support/controls';
import { test } from '../support/test';
import { memoryInUse, report } from './measure';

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

test('memory', async ({ app, page }) => {
  test.setTimeout(900_000);
  await app.open(BERRIES);
  await signInWithCart(app, { 123: 2 });
  const memoryNow = async () => {
    // The test's own record is none of the app's.
    await page.evaluate(() => (window.dispatchedActions.length = 0));
    return memoryInUse(page);
  };

  let afterFive = 0;
  for (let round = 1; round <= 50; round++) {
    await goRound(app, page);
    if (round === 5) afterFive = await memoryNow();
  }
  report(
    'memory after 50 rounds of list, product and cart, to that after 5',
    (await memoryNow()) / afterFive,
    1.3,
    'times',
  );
});
