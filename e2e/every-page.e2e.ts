import type { App } from './support/app';
import { signInWithCart } from './support/cart';
import { allowCamera } from './support/fake-camera';
import { skipCouponTutorial } from './support/coupons';
import { skipListsTutorial } from './support/lists';
import { skipStampPassTutorial } from './support/stamp-passes';
import { expect, test } from './support/test';

const PAGES = [
  '/tabs/products',
  '/tabs/lists',
  '/tabs/offers',
  '/tabs/more',
  '/tabs/home',
  '/tabs/home/product-recall-single-view/0',
  '/tabs/home/uvalia',
  '/tabs/home/cards',
  '/tabs/home/cards/cards-module-protected',
  '/tabs/home/lists',
  '/tabs/home/more',
  '/tabs/home/locations/search/stores',
  '/tabs/home/locations/results/stores',
  '/tabs/home/locations/details/1008',
  '/tabs/home/digital-coupons',
  '/tabs/home/digital-coupons/details/FRUIT',
  '/tabs/home/digital-coupons/active-list',
  '/tabs/home/dsp',
  '/tabs/home/dsp/details/COFFEE',
  '/tabs/home/dsp/reward-details/R7',
  '/tabs/products/category/m_1011',
  '/tabs/products/category/m_2511',
  '/tabs/offers/generic_product_list/1',
  '/tabs/more/tutorials',
  '/tabs/more/settings',
  '/tabs/more/customer-service',
  '/tabs/more/legal',
  '/tabs/more/legal/notice',
  '/tabs/more/legal/notice/app-information',
  '/tabs/more/legal/notice/app-information/debug',
  '/tabs/more/fakePage',
  '/tabs/more/tessalo',
  '/tabs/more/vemo-apps',
  '/tabs/more/games/game-detail/FRUIT',
  '/tabs/more/games/game-reward-list',
  '/tabs/more/games/game-text-reward/HARVEST-2',
  '/tabs/search/locations/search/actionsMagazine',
  '/tabs/shopping-cart/category/m_1011',
  '/search',
  '/search-results/s/milch',
  '/product/details/123',
  '/product/details/2016/from-category/m_2511',
  '/product/details/123/review-list/2',
  '/product/details-offline/5901',
  '/product/configurator/1601/BEEFCORNER',
  '/products/similar/1101',
  '/recipe/77',
  '/scanner/products',
  '/scanner/cards',
  '/scanner/cards/code-entry',
  '/scanner/cards/giftcard-pincode-entry/giftcard/1600471100002018',
];

const PAGES_OF_CUSTOMERS = [
  '/tabs/lists/shopping-list-product-details/3',
  '/tabs/lists/shopping-list-product-chooser/3',
  '/tabs/lists/my-list-details/basics',
  '/tabs/lists/order-details/69000996',
  '/tabs/lists/order-details/69000993/complaint',
  '/tabs/lists/order-details/69000996/pdf',
  '/shopping-cart',
  '/shopping-cart/delivery-addresses',
  '/shopping-cart/delivery-time/home',
  '/shopping-cart/locations/search/pickup',
];

const VISITS = [
  { width: 390, height: 844, locale: 'de-CH', signedIn: false },
  { width: 390, height: 844, locale: 'it-CH', signedIn: true },
  { width: 1024, height: 768, locale: 'en-GB', signedIn: false },
  { width: 1024, height: 768, locale: 'fr-CH', signedIn: true },
];

/** Fruit, cheese and wine: reduced, plain and in several departments. */
const signInWithFullCart = (app: App) => signInWithCart(app, { 123: 2, 1003: 1, 1012: 3, 2012: 4 });

/** A few pages for each test, so that they are opened side by side and one fault does not hide the others. */
const PAGES_PER_TEST = 11;
const inGroups = (urls: string[]) =>
  Array.from({ length: Math.ceil(urls.length / PAGES_PER_TEST) }, (_, group) =>
    urls.slice(group * PAGES_PER_TEST, (group + 1) * PAGES_PER_TEST),
  );

for (const { width, height, locale, signedIn } of VISITS) {
  test.describe(`${width} px wide, ${locale}, signed ${signedIn ? 'in' : 'out'}`, () => {
    test.use({ viewport: { width, height }, locale, contextOptions: { reducedMotion: 'reduce' } });

    for (const urls of inGroups(signedIn ? [...PAGES, ...PAGES_OF_CUSTOMERS] : PAGES)) {
      test(`the pages from ${urls[0]} on open with their texts and without an accessibility fault`, async ({
        app,
        page,
      }) => {
        test.slow();
        await allowCamera(page);
        await app.open();
        await skipCouponTutorial(app);
        await skipStampPassTutorial(app);
        await skipListsTutorial(app);
        if (signedIn) await signInWithFullCart(app);
        for (const url of urls) {
          await test.step(url, async () => {
            await app.dispatch({ type: '[App] open url', url });
            await app.expectPage(url);
            await expect(app.screen.getByRole('heading', { level: 1 })).toBeVisible();
            const withoutAddresses = (await app.screen.ariaSnapshot()).replace(/\S+@\S+|\/url: .*/g, '');
            expect(withoutAddresses).not.toMatch(/\b[a-z]+\.[a-z]\w+\.?\w*/);
            await app.expectAccessible();
          });
        }
      });
    }
  });
}

test('nothing runs off the screen with text at 200 %', async ({ app, page }) => {
  await app.open();
  await skipStampPassTutorial(app);
  await signInWithFullCart(app);
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  for (const url of ['/tabs/more', '/tabs/more/settings', '/tabs/more/dsp', '/search', '/shopping-cart']) {
    await app.dispatch({ type: '[App] open url', url });
    await app.expectPage(url);
    const overhanging = await app.screen
      .locator('button, input, h1, p')
      .evaluateAll((parts) =>
        parts.filter((part) => part.getBoundingClientRect().right > innerWidth).map((part) => part.outerHTML),
      );
    expect(overhanging).toEqual([]);
  }
});
