import { button } from '../support/controls';
import { test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

const BERRIES = '/tabs/products/category/m_0104';
/** The price stands in the footer, which is drawn together with the title. */
const SHOWN = 'app-product-details:not(.ion-page-invisible):has(ion-footer app-price-overview) h1';

test('product details', async ({ app, page }) => {
  await app.open(BERRIES);
  await app.signIn();
  // A person looks at the list first, and meanwhile the app fetches the page's code.
  await page.waitForTimeout(5000);
  await slowDown(page);

  for (const [place, which] of ['the first', 'a further'].entries()) {
    const tile = app.screen.locator('app-product-tile app-product-picture').nth(place);
    report(`Details: from the tap to title and price, ${which} product`, await timeFromTap(tile, SHOWN), 500);
    await button(page.locator('app-product-details'), 'Zurück').click();
    await app.expectPage(BERRIES);
  }
});
