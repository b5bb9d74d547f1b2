import { expect, type Locator, type Page } from '@playwright/test';
import { button } from './controls';

/**
 * To be awaited between two moves of a drag: on a busy machine the mouse runs ahead of the frames, and Ionic drops every
 * move until it has handled the one before.
 */
export const nextFrame = (page: Page) => page.evaluate(() => new Promise(requestAnimationFrame));

/** What really scrolls inside the last `ion-content` of a page. */
export const scrollerOf = (screen: Locator) => screen.locator('ion-content .inner-scroll').last();

/** Scrolls to the end again and again, as a person does, until the list has that many rows. */
export async function scrollUntil(rows: Locator, count: number): Promise<void> {
  const scrollOn = async () => {
    await rows.first().evaluate(async (row) => {
      const area = await row.closest('ion-content')?.getScrollElement();
      area?.scrollBy(0, -300);
      await new Promise(requestAnimationFrame);
      area?.scrollTo(0, area.scrollHeight);
    });
    return rows.count();
  };
  await expect.poll(scrollOn, { intervals: [100], timeout: 20_000 + 100 * count }).toBe(count);
}

/** Scrolls to the first of these placeholders again and again, until all of them have given way to their content. */
export async function scrollUntilFilled(placeholders: Locator): Promise<void> {
  const scrollToFirst = () =>
    placeholders.evaluateAll((all) => {
      all[0]?.scrollIntoView({ block: 'center' });
      return all.map(({ localName, parentElement }) => `${parentElement?.localName} > ${localName}`);
    });
  await expect.poll(scrollToFirst, { intervals: [100], timeout: 30_000 }).toEqual([]);
}

/** A finger on the screen, which scrolls, pulls or slides something aside. */
export async function moveFinger(page: Page, [x, y]: [number, number], [right, down]: [number, number]): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x, y });
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', { x: x + (right * step) / 10, y: y + (down * step) / 10 });
  }
  await touch('touchEnd');
  await browser.detach();
  await nextFrame(page);
}

/** Scrolls with a finger, and resolves with the controls that this has changed: it may come down on one by chance. */
export async function changedByScroll(page: Page, from: [number, number], down: number): Promise<(string | null)[]> {
  const changed = await page.evaluateHandle(() => {
    const controls: (string | null)[] = [];
    addEventListener('ionChange', ({ target }) => controls.push((target as Element).textContent), true);
    return controls;
  });
  await moveFinger(page, from, [0, down]);
  return changed.jsonValue();
}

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

export async function drag(page: Page, [x, y]: [number, number], [right, down]: [number, number]): Promise<void> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + right, y + down, { steps: 12 });
  await page.mouse.up();
}

/** Slides a coupon or a stamp pass aside, and taps one of the options behind it. */
export async function swipeAndTap(tile: Locator, option: string): Promise<void> {
  const row = tile.locator('xpath=ancestor::ion-item-sliding');
  // The options are built once the browser is idle.
  await expect(row.locator('ion-item-option', { hasText: option })).toBeAttached();
  await tile.hover({ position: { x: 300, y: 20 } });
  const { x = 0, y = 0 } = (await tile.boundingBox()) ?? {};
  const { mouse } = tile.page();
  await mouse.down();
  await mouse.move(x + 250, y + 20, { steps: 4 });
  await nextFrame(tile.page());
  await mouse.move(x + 120, y + 20);
  await nextFrame(tile.page());
  await mouse.up();
  await button(row, option).click();
}

/** On the lists, whose rows have a button of their own behind them. */
export async function swipeAndDelete(page: Page, row: Locator): Promise<void> {
  await row.hover({ position: { x: 200, y: 12 } });
  const { x = 0, y = 0 } = (await row.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(x + 90, y + 12, { steps: 4 });
  await page.mouse.up();
  await row.getByRole('button', { name: /löschen$/ }).click();
}
