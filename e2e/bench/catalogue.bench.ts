import type { ProductListResponse } from '@app/catalogue/filter/filter.model';
import type { Locator, Page } from '@playwright/test';
import { scrollerOf, scrollUntil } from '../support/gestures';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

const PAGE_SIZE = 20;
const FRAMES = 200;

/** Makes the pantry as long as wanted, by giving its first page new codes and pictures for every further one. */
async function stretchPantry(page: Page, totalResults: number): Promise<void> {
  await page.route('**/rest/**/category/m_0140*', async (route) => {
    const url = route.request().url();
    const currentPage = Number(new URL(url).searchParams.get('currentPage'));
    const first = await route.fetch({ url: url.replace(/currentPage=\d+/, 'currentPage=0') });
    const reply = (await first.json()) as ProductListResponse;
    const products = reply.products?.map((product) => ({
      ...product,
      code: `${product.code}-${currentPage}`,
      images: product.images?.map((image) => ({ ...image, url: `${image.url}?page=${currentPage}` })),
    }));
    const pagination = { currentPage, pageSize: PAGE_SIZE, totalPages: totalResults / PAGE_SIZE, totalResults };
    await route.fulfill({ json: { ...reply, products, pagination } });
  });
}

/** Milliseconds of the main thread's work for each frame, over the same stretch of rows in either list. */
async function costOfFrame(page: Page, screen: Locator): Promise<number> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const workSoFar = async () =>
    (await devtools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0;

  await scrollerOf(screen).evaluate((area) => area.scrollTo(0, 0));
  await expect(screen.locator('[role=listitem]').first().locator('app-product-tile')).toBeVisible();
  const before = await workSoFar();
  await scrollerOf(screen).evaluate(async (area, frames) => {
    for (let frame = 0; frame < frames; frame++) {
      area.scrollBy(0, 30);
      await new Promise(requestAnimationFrame);
    }
  }, FRAMES);
  return (1000 * ((await workSoFar()) - before)) / FRAMES;
}

test('taps', async ({ app, page }) => {
  await app.open('/tabs/products?segment=supermarket');
  await app.signIn();
  await page.waitForLoadState('networkidle');
  await expect(page.locator('ion-toast')).toHaveCount(0);
  await slowDown(page);
  const category = page.getByRole('button', { name: 'Käse & Fondue' });
  report('from the tap on a category to its first tiles', await timeFromTap(category, 'app-product-tile'), 1000);

  await app.expectPage('/tabs/products/category/m_0170');
  const cartControl = app.screen.locator('app-add-to-cart button').first();
  report('from the tap on a tile’s cart control to its answer', await timeFromTap(cartControl, '.quantity'), 100);
});

test('a list of 1,000 products', async ({ app, page }) => {
  await app.open();
  await app.signIn();
  async function costWith(products: number) {
    await stretchPantry(page, products);
    await app.open('/tabs/products/category/m_0140');
    await scrollUntil(app.screen.locator('app-product-rows [role=listitem]'), products);
    return costOfFrame(page, app.screen);
  }
  const [short, long] = [await costWith(40), await costWith(1000)];
  const elements = await app.screen.locator('app-product-rows').evaluate((list) => list.querySelectorAll('*').length);
  report('elements in a list of 1,000 products', elements, 2499, 'elements');
  report(`a scrolled frame with 1,000 products against 40 (${short.toFixed(1)} ms)`, long / short, 1.5, 'times');
});
