import { button } from '../support/controls';
import { showAllRows } from '../support/home';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

const SUM_LAYOUT_SHIFTS = `
  window.layoutShift = 0;
  new PerformanceObserver((list) => list.getEntries().forEach(({ value }) => (window.layoutShift += value)))
    .observe({ type: 'layout-shift' });`;

test('home', async ({ app, page }) => {
  await page.addInitScript(SUM_LAYOUT_SHIFTS);
  const layoutShift = () => page.evaluate<number>('window.layoutShift');
  await slowDown(page);
  await app.open();
  await showAllRows(page);
  report('Home: layout shift of a first start, until every row is filled', await layoutShift(), 0.02, '');

  await app.signIn();
  await app.skipTutorials();
  await showAllRows(page);
  await page.evaluate(() => window.phone.pause());
  await expect.poll(() => app.stored('STATE_product_carousel')).toContain('admBundlePromo');
  await app.reload();
  await expect(page.locator('app-notification-banner-delivery')).not.toBeEmpty();
  await showAllRows(page);
  report('Home: the same of a customer’s second start', await layoutShift(), 0.02, '');

  await button(page, 'Bearbeiten').click();
  const stores = page.getByRole('checkbox', { name: 'Filialen' });
  await expect(stores).toBeVisible();
  report('Home: a tap on a quick link’s checkbox is answered', await timeFromTap(stores, '.row'), 100);
});
