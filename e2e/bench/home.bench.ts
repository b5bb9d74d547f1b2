import { showAllRows } from '../support/home';
import { button } from '../support/login';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

/** These have no placeholder, and may move what is below them. */
const WITHOUT_PLACEHOLDER = /cms\/(product-recall-module|content-teasers|sitewide-banner)/;

const SUM_LAYOUT_SHIFTS = `
  window.layoutShift = 0;
  new PerformanceObserver((list) => list.getEntries().forEach(({ value }) => (window.layoutShift += value)))
    .observe({ type: 'layout-shift' });`;

test('home', async ({ app, page }) => {
  await page.route(WITHOUT_PLACEHOLDER, (route) => route.fulfill({ json: {} }));
  await page.addInitScript(SUM_LAYOUT_SHIFTS);
  await slowDown(page);
  await app.open();
  await showAllRows(page);
  report('Home: layout shift until every row is filled', await page.evaluate<number>('window.layoutShift'), 0.02, '');

  await app.skipTutorials();
  await button(page, 'Bearbeiten').click();
  const stores = page.getByRole('checkbox', { name: 'Filialen' });
  await expect(stores).toBeVisible();
  report('Home: a tap on a quick link’s checkbox is answered', await timeFromTap(stores, '.row'), 100);
});
