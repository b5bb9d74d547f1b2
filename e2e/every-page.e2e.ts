import type { App } from './support/app';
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
  '/tabs/home/lists',
  '/tabs/home/more',
  '/tabs/home/locations',
  '/tabs/home/digital-coupons',
  '/tabs/home/dsp',
  '/tabs/products/category/m_1011',
  '/tabs/offers/generic_product_list/1',
  '/tabs/more/games',
  '/tabs/search/locations',
  '/tabs/shopping-cart/category/m_1011',
  '/search',
  '/search-results',
  '/product/details/123',
  '/product/details-offline/123',
  '/products/similar/123',
  '/recipe/77',
  '/scanner/products',
];

const PAGES_OF_CUSTOMERS = ['/tabs/lists/order-details/7', '/shopping-cart'];

const VISITS = [
  { width: 390, height: 844, locale: 'de-CH', signedIn: false },
  { width: 390, height: 844, locale: 'it-CH', signedIn: true },
  { width: 1024, height: 768, locale: 'en-GB', signedIn: false },
  { width: 1024, height: 768, locale: 'fr-CH', signedIn: true },
];

async function signInWithFullCart(app: App) {
  await app.signIn();
  await app.patchState('cart', {
    emptyCart: false,
    subTotal: { value: 84.35, currencyIso: 'CHF', formattedValue: '84.35' },
  });
}

for (const { width, height, locale, signedIn } of VISITS) {
  test.describe(`${width} px wide, ${locale}, signed ${signedIn ? 'in' : 'out'}`, () => {
    test.use({ viewport: { width, height }, locale, contextOptions: { reducedMotion: 'reduce' } });

    test('every page opens with its texts and without an accessibility fault', async ({ app }) => {
      test.slow();
      await app.open();
      if (signedIn) await signInWithFullCart(app);
      for (const url of signedIn ? [...PAGES, ...PAGES_OF_CUSTOMERS] : PAGES) {
        await test.step(url, async () => {
          await app.dispatch({ type: '[App] open url', url });
          await app.expectPage(url);
          await expect(app.screen.getByRole('heading', { level: 1 })).toBeVisible();
          expect(await app.screen.ariaSnapshot()).not.toMatch(/\b[a-z]+\.[a-z]\w+\.?\w*/);
          await app.expectAccessible();
        });
      }
    });
  });
}

test('nothing runs off the screen with text at 200 %', async ({ app, page }) => {
  await app.open();
  await signInWithFullCart(app);
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  for (const url of ['/tabs/more', '/tabs/more/dsp', '/search', '/shopping-cart']) {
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
