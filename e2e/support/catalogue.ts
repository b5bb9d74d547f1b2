import { expect, type Locator, type Page } from '@playwright/test';
import type { App } from './app';

/** The queries of the requests to one path below the REST base, in order and without the language. */
export function queriesTo(app: App, path: string): string[] {
  const urls = app.restCalls.map((request) => new URL(request.url())).filter((url) => url.pathname.endsWith(path));
  return urls.map(({ search }) => search.slice(1).replace(/&?language=\w+/, ''));
}

/** What really scrolls inside the last `ion-content` of a page. */
export const scrollerOf = (screen: Locator) => screen.locator('ion-content .inner-scroll').last();

/** Scrolls to the end again and again, as a person does, until the list has that many rows. */
export async function scrollUntil(screen: Locator, rows: number): Promise<void> {
  const count = async () => {
    await scrollerOf(screen).evaluate(async (area) => {
      area.scrollBy(0, -40);
      await new Promise(requestAnimationFrame);
      area.scrollTo(0, area.scrollHeight);
    });
    return screen.locator('app-product-rows [role=listitem]').count();
  };
  await expect.poll(count, { intervals: [100], timeout: 20_000 + 100 * rows }).toBe(rows);
}

/**
 * To be awaited between two moves of a drag: on a busy machine the mouse runs ahead of the frames, and Ionic drops every
 * move until it has handled the one before.
 */
export const nextFrame = (page: Page) => page.evaluate(() => new Promise(requestAnimationFrame));

/** A mouse that starts on a picture drags the picture instead. */
export async function pullDown(page: Page, x = 150): Promise<void> {
  // Until its transition has ended, Ionic keeps the mouse from a page that is already in full view.
  await expect(page.locator('.ion-page[style*="pointer-events"]')).toHaveCount(0);
  await page.mouse.move(x, 300);
  await page.mouse.down();
  await page.mouse.move(x, 350, { steps: 5 });
  await nextFrame(page);
  // The rest in one move: a drag that goes on after the refresher has closed would refresh a second time.
  await page.mouse.move(x, 600);
  await nextFrame(page);
  await page.mouse.up();
}
