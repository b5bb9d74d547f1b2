import { OFFERS } from '../../shop/coupons/offers.data';
import { button } from '../support/controls';
import { COUPONS } from '../support/coupons';
import { signInWithZelvoId } from '../support/login';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

const COUNT = 300;

const sample = [...OFFERS];

test.beforeAll(() => {
  const offers = sample.filter(({ isPrize }) => !isPrize);
  const copies = Array.from({ length: COUNT - offers.length }, (_, index) => offers[index % offers.length]);
  OFFERS.push(...copies.flatMap((offer, index) => (offer ? { ...offer, code: `${offer.code}-${index}` } : [])));
});

test.afterAll(() => {
  OFFERS.length = sample.length;
});

test('coupons', async ({ app, page }) => {
  await app.open('/tabs/more');
  await app.skipTutorials();
  await signInWithZelvoId(app);
  // A button of the test's own, on a tab that loads no coupons by itself.
  await page.evaluate((url) => {
    const way = Object.assign(document.createElement('button'), { textContent: 'To the coupons' });
    way.style.cssText = 'position: fixed; top: 50%';
    way.onclick = () => window.vemo.store.dispatch({ type: '[App] open url', url });
    document.body.append(way);
  }, COUPONS);
  await slowDown(page);

  const opening = await timeFromTap(button(page, 'To the coupons'), 'app-dc-tile article');
  report(`Coupons: the first of ${COUNT} show`, opening, 1000);

  await button(app.screen, 'Filtern und sortieren').click();
  const wineClub = page.getByRole('switch', { name: 'Uvalia' });
  await expect(wineClub).toBeVisible();
  report('Coupons: a tap on a filter is answered', await timeFromTap(wineClub, 'app-dc-logo:not(.off)'), 100);
});
