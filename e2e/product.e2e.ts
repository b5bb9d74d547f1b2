import type { Locator, Page } from '@playwright/test';
import { GALLERY_DIST } from '../scripts/lib/build';
import { button } from './support/controls';
import { expect, test } from './support/test';

test.use({ distDir: GALLERY_DIST });

const tileOf = (page: Page, title: string) => page.locator('app-product-tile', { hasText: title }).first();
const heightOf = (element: Locator) => element.evaluate(({ clientHeight }) => clientHeight);

async function openModal(opener: Locator): Promise<Locator> {
  const presented = opener.page().evaluate(() => {
    return new Promise<void>((resolve) => document.addEventListener('ionModalDidPresent', () => resolve()));
  });
  await opener.click();
  await presented;
  return opener.page().locator('ion-modal');
}

/** Moves each finger from its first x to its second, at the height of the screen's middle. */
async function moveFingers(page: Page, ...fingers: [number, number][]): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  const at = (share: number) => fingers.map(([from, to], id) => ({ id, x: from + (to - from) * share, y: 420 }));
  await browser.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (let step = 1; step <= 10; step++) {
    await browser.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 10) });
  }
  await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('an unavailable product says why and offers other ways; its title opens it', async ({ app, page }) => {
  await app.open('/gallery/products');
  const pear = tileOf(page, 'Williams-Christ-Birnen');
  await expect(pear.locator('app-add-to-cart')).toHaveCount(0);
  await button(pear, 'Williams-Christ-Birnen').press('Enter');
  await expect(page.getByTestId('tapped')).toHaveText('1101');

  await pear.getByRole('button', { name: 'Zurzeit ausverkauft' }).click();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('im Moment ausverkauft');
  await expect(dialog.getByRole('button')).toHaveText(['In Filialen suchen', 'Ähnliche Produkte', 'Abbrechen']);
  await button(dialog, 'In Filialen suchen').click();
  await expect(page).toHaveURL(/\/locations\/search\/productAvailability$/);
});

test('a carousel loads in view, as high as its skeleton, and leads on through its large card', async ({
  app,
  page,
}) => {
  await app.open('/gallery/products');
  const carousel = page.locator('app-product-carousel');
  await expect(carousel.locator('.skeleton')).toHaveCount(6);
  const skeletonHeight = await heightOf(carousel);
  expect(app.restPaths).not.toContain('/products/listing/weekly-offers');

  await carousel.scrollIntoViewIfNeeded();
  await expect(carousel.getByRole('heading')).toHaveText('Highlights der Woche');
  expect(await heightOf(carousel)).toBe(skeletonHeight);

  await carousel.locator('button.card').nth(2).click();
  const overlay = page.locator('ion-popover');
  await expect(overlay.locator('app-add-to-cart')).toHaveCount(2);
  await app.expectAccessible();
  await button(overlay, 'Details anzeigen').click();
  await expect(page).toHaveURL(/\/product\/details\/\d+$/);
  await expect(overlay).toHaveCount(0);
});

for (const [width, textSize] of [
  [320, '100%'],
  [390, '200%'],
  [1024, '100%'],
] as const) {
  test.describe(`in French at ${width} px with text at ${textSize}`, () => {
    test.use({ viewport: { width, height: 844 }, locale: 'fr-CH' });

    test('nothing sticks out of a tile or a card', async ({ app, page }) => {
      await app.open('/gallery/products');
      await page.addStyleTag({ content: `html { font-size: ${textSize} }` });
      await page.locator('app-product-carousel-item').first().click();
      await expect(page.locator('ion-popover h3').first()).toBeVisible();

      const boxes = page.locator('app-product-tile, app-product-carousel-item, app-product-carousel-overlay-item');
      const overflowing = await boxes.evaluateAll((all) =>
        all.filter((box) => box.scrollWidth > box.clientWidth).map((box) => box.textContent),
      );
      expect(overflowing).toEqual([]);
      await button(page, 'Fermer').click();
      await expect(page.locator('ion-popover')).toHaveCount(0);
      await app.expectAccessible();
    });
  });
}

test('pictures open full screen and zoom, and the page follows to the slide seen last', async ({ app, page }) => {
  await app.open('/gallery/media');
  await app.expectAccessible();
  const slider = page.locator('app-images-slider').first();
  const modal = await openModal(button(slider, 'Bild vergrössern'));
  await app.expectAccessible();

  await modal.locator('.swiper-slide-active img').dblclick();
  await expect(modal.locator('.swiper-slide-zoomed')).toHaveCount(1);
  await button(modal, 'Nächste Seite').click();
  await expect(modal.locator('app-slides [role=status]')).toHaveText('Seite 2 von 5');

  await page.keyboard.press('Escape');
  await expect(modal).toHaveCount(0);
  await expect(slider.locator('[role=status]')).toHaveText('Seite 2 von 6');
  await expect(slider.locator('.swiper-slide-active img')).toHaveAttribute('src', /1f375/);

  // A drag with the mouse changes the slide and opens nothing.
  await page.mouse.move(40, 300);
  await page.mouse.down();
  await page.mouse.move(350, 300, { steps: 5 });
  await page.mouse.up();
  await expect(slider.locator('[role=status]')).toHaveText('Seite 1 von 6');
  await button(slider, 'Bild vergrössern').press('ArrowLeft');
  await expect(slider.locator('[role=status]')).toHaveText('Seite 6 von 6');
  await expect(modal).toHaveCount(0);
});

test('a video loads only when it is played, stops when it is left, and says when it fails', async ({ app, page }) => {
  const asked: string[] = [];
  await page.route(/youtube\.com|vimeo\.com/, (route) => {
    asked.push(route.request().url());
    return route.abort();
  });
  await app.open('/gallery/media');
  const modal = await openModal(button(page, 'Bild vergrössern').first());
  const slide = modal.locator('.swiper-slide-active');
  const next = () => button(modal, 'Nächste Seite').click();

  await next();
  await next();
  await button(slide, 'Video abspielen').click();
  await expect(slide.locator('iframe')).toHaveAttribute('src', `${app.origin}/videos/kettle`);
  await next();
  await expect(modal.locator('iframe')).toHaveCount(0);
  expect(asked).toEqual([]);

  await button(slide, 'Video abspielen').click();
  await expect(slide.getByRole('alert')).toContainText('konnte nicht geladen werden');

  const script = `window.YT = { ready: (go) => go(), Player: class {
    constructor(element, { events, videoId }) { this.element = element; element.id = videoId; setTimeout(events.onReady); }
    playVideo() { this.element.textContent = 'playing'; }
    pauseVideo() { this.element.textContent = 'paused'; }
    destroy() {}
  } }`;
  await page.route('**/iframe_api', (route) => route.fulfill({ contentType: 'text/javascript', body: script }));
  await button(slide, 'Video abspielen').click();
  await expect(slide.locator('#kettle-at-work')).toBeVisible();
  await next();
  await expect(modal.locator('#kettle-at-work')).toHaveText('paused');

  await button(slide, 'Video abspielen').click();
  await expect(slide.getByRole('alert')).toContainText('konnte nicht geladen werden');
});

test('the 360-degree series turns by keyboard, button, mouse and finger, and zooms', async ({ app, page }) => {
  await app.open('/gallery/media');
  const modal = await openModal(button(page, '360°-Ansicht'));
  const frame = modal.locator('img.shown');
  const shownFrame = async () => Number(/_360_(\d+)/.exec((await frame.getAttribute('src')) ?? '')?.[1]);
  await app.expectAccessible();

  await page.keyboard.press('ArrowRight');
  await expect.poll(shownFrame).toBe(24);
  await button(modal, 'Nach links drehen').press('Enter');
  await expect.poll(shownFrame).toBe(1);

  await page.mouse.move(300, 420);
  await page.mouse.down();
  await page.mouse.move(250, 420, { steps: 5 });
  await page.mouse.up();
  await expect.poll(shownFrame).toBe(6);

  await moveFingers(page, [300, 100]);
  await expect.poll(shownFrame).toBeGreaterThan(6);
  await moveFingers(page, [170, 20], [220, 370]);
  await expect(modal.locator('.picture')).toHaveAttribute('style', /scale\(3\)/);

  await button(modal, 'Schliessen').click();
  await expect(page.locator('app-images-slider [role=status]')).toHaveText('Seite 6 von 6');
});

test('the share sheet shows name and link, and only sending is confirmed', async ({ app, page }) => {
  await app.open('/gallery/media');
  const sheet = page.getByRole('alertdialog', { name: 'Produkt teilen' });
  await button(page, 'Teilen').click();
  await expect(sheet).toContainText(`Wasserkocher ${app.origin}/de/p/4041`);
  await button(sheet, 'Abbrechen').click();

  await button(page, 'Teilen').click();
  await button(sheet, 'Senden').click();
  await expect(app.toast).toContainText('Der Link wurde geteilt.');
  expect(await app.actions('[Notifications] Display a toast')).toHaveLength(1);
});
