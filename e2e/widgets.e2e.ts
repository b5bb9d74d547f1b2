import type { Locator, Page } from '@playwright/test';
import { GALLERY_DIST } from '../scripts/lib/build';
import { button } from './support/controls';
import { moveFinger } from './support/gestures';
import { expect, test } from './support/test';

test.use({ distDir: GALLERY_DIST });

const scrollTo = (page: Page, top: number) =>
  page.locator('ion-content').evaluate((content: HTMLIonContentElement, y) => content.scrollToPoint(0, y), top);

const topOf = async (element: Locator) => Math.round((await element.boundingBox())?.y ?? NaN);

async function press(page: Page, ...keys: string[]): Promise<void> {
  for (const key of keys) await page.keyboard.press(key);
}

/** Presses Enter on the opener, and waits until the overlay has taken the focus. */
async function openOverlay(opener: Locator): Promise<Locator> {
  const overlay = opener.page().locator('ion-modal, ion-popover, ion-alert, ion-action-sheet');
  // One that is still leaving can hold the focus.
  await expect(overlay).toHaveCount(0);
  await opener.press('Enter');
  await expect.poll(() => overlay.evaluate((element) => element.matches(':focus-within'))).toBe(true);
  return overlay;
}

/** Drags a finger sideways, across the middle of the element. */
async function swipe(element: Locator, distance: number): Promise<void> {
  const { x, y, width, height } = (await element.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await moveFinger(element.page(), [x + (width - distance) / 2, y + height / 2], [distance, 0]);
}

test.beforeEach(async ({ app, page }) => {
  // Its strip would add a stop for the Tab key to every header.
  await page.route('**/cms/crisis-banner*', (route) => route.fulfill({ json: {} }));
  await app.open('/gallery');
});

for (const viewport of [
  { width: 390, height: 844 },
  { width: 1024, height: 768 },
]) {
  test.describe(`${viewport.width} px wide`, () => {
    test.use({ viewport });

    test('the widgets and their overlays are accessible, and Escape gives the focus back', async ({ app, page }) => {
      test.slow();
      await app.expectAccessible();
      for (const name of [/^Kompass/, 'Sortieren', 'Anleitung', 'Tooltip', 'Bild', 'Rückfrage', 'Aktionsblatt']) {
        const overlay = await openOverlay(button(page, name));
        await app.expectAccessible();
        await press(page, 'Escape');
        await expect(overlay).toHaveCount(0);
        await expect(button(page, name)).toBeFocused();
      }
    });

    test('with text at 200 % the page does not grow wider than the screen', async ({ page }) => {
      await page.addStyleTag({ content: 'html { font-size: 200% }' });
      const width = await page
        .locator('ion-content')
        .evaluate(async (content: HTMLIonContentElement) => (await content.getScrollElement()).scrollWidth);
      expect(width).toBe(viewport.width);
    });
  });
}

test('tab swipe: is used by keyboard, follows its active segment and says what is on screen', async ({ app, page }) => {
  const bar = page.locator('app-tab-swipe').first();
  const reports = () =>
    page.evaluate(() =>
      window.dispatchedActions
        .filter(({ type, url }) => type.startsWith('[TabSwipe]') && /^\/gallery#(?!status|details)/.test(String(url)))
        .map(({ type, url }) => `${type.split(' ')[2]} ${String(url)}`),
    );

  await button(bar, 'Supermarkt').press('Enter');
  await press(page, 'Tab', 'Tab', 'Space');
  await expect(bar.locator('[aria-current=true]')).toHaveText('Aktionen');
  await expect.poll(async () => (await button(bar, 'Wein').boundingBox())?.x).toBeCloseTo(8, -0.5);

  await button(page, 'Details anzeigen').click();
  await app.expectPage('/tabs/lists');
  await expect
    .poll(reports)
    .toEqual(['on /gallery#supermarkt', 'off /gallery#supermarkt', 'on /gallery#aktionen', 'off /gallery#aktionen']);
});

test('collapse: hides its content from the keyboard until it opens, under the header', async ({ app, page }) => {
  const title = button(page, 'Produktinformationen');
  await title.press('Tab');
  await expect(button(page, 'Nährwerte')).toBeFocused();

  await press(page, 'Shift+Tab', 'Enter');
  await expect(title).toHaveAttribute('aria-expanded', 'true');
  await expect.poll(async () => (await topOf(title)) - (await topOf(page.locator('ion-content')))).toBeCloseTo(0, -0.5);
  await press(page, 'Tab');
  await expect(page.getByRole('link', { name: 'Zum Hof' })).toBeFocused();

  await press(page, 'Shift+Tab', 'Space');
  await expect(page.getByText('Zum Hof')).toBeHidden();
  expect(await app.actions('[Analytics] Track panel open')).toMatchObject([{ payload: { panelName: 'info' } }]);
});

test('carousel: the overlay starts at the chosen item and pages by keys, buttons and swipes', async ({ page }) => {
  const inFront = page.getByTestId('in-front');
  const expectInFront = async (name: string) => {
    await expect(inFront).toContainText(name);
    await expect(inFront).toBeInViewport({ ratio: 0.99 });
  };

  const overlay = await openOverlay(button(page, /^Kompass/));
  await expect(page.getByRole('dialog', { name: 'Highlights der Woche' })).toHaveCount(1);
  await expect(overlay.locator('.popover-content')).toHaveCSS('opacity', '1');
  await expectInFront('Kompass');
  await expect(page.getByText('1-mal geöffnet')).toBeAttached();

  await press(page, 'Tab', 'Tab', 'ArrowRight', 'ArrowRight');
  await expectInFront('Vorhängeschloss');
  await expect(overlay.getByRole('group', { name: 'Seite 5 von 8' })).toBeFocused();
  await press(page, 'Tab');
  await expect(button(inFront, 'In den Warenkorb')).toBeFocused();
  await press(page, 'Tab', 'Enter');
  await expectInFront('Klemmbrett');

  await inFront.hover();
  await page.mouse.wheel(300, 0);
  await expectInFront('Vorhängeschloss');
  await button(overlay, 'Vorherige Seite').click();
  await expectInFront('Klemmbrett');
  await swipe(inFront, 220);
  await expectInFront('Kompass');

  await button(overlay, 'Schliessen').press('Enter');
  await expect(button(page, /^Kompass/)).toBeFocused();
  await openOverlay(button(page, /^Basilikum/));
  await expectInFront('Basilikum');
});

test('tutorial: leads to its end button by keyboard, and back', async ({ page }) => {
  const modal = await openOverlay(button(page, 'Anleitung'));
  const end = button(modal, 'Los geht’s');
  await expect(page.getByRole('dialog', { name: 'So funktioniert’s' })).toBeVisible();
  await expect(modal.locator('img').first()).toHaveAttribute('src', /clipboard\.webp#de\.png$/);
  await expect(modal.locator('img').last()).toHaveAttribute('src', /\.svg$/);
  await expect(modal.locator('a')).toHaveText(['Mehr erfahren']);

  await press(page, 'Tab', 'Tab', 'Tab', 'Tab', 'Enter');
  await expect(modal.getByRole('status').last()).toHaveText('Seite 2 von 3');
  await expect(end).toHaveCount(0);
  await press(page, 'Enter');
  await expect(end).toBeVisible();
  await press(page, 'ArrowLeft');
  await expect(end).toHaveCount(0);
  await press(page, 'ArrowRight');
  await expect(end).toBeVisible();

  await press(page, 'Tab', 'Enter');
  await expect(modal).toHaveCount(0);
  await expect(button(page, 'Anleitung')).toBeFocused();
});

test('tutorial: a link opens in the in-app browser and leaves the app where it is', async ({ app, page }) => {
  const modal = await openOverlay(button(page, 'Anleitung'));
  await button(modal, 'Nächste Seite').click();
  await page.route('**/de/help*', (route) => route.fulfill({ contentType: 'text/html', body: 'Hilfe' }));
  await modal.getByRole('link', { name: 'Mehr erfahren' }).click();
  expect(await app.actions('[App] open url')).toMatchObject([{ url: `${app.origin}/de/help` }]);
  await expect(page).toHaveURL(`${app.origin}/gallery`);
});

test('sort dialog: returns the choice when applied, and nothing otherwise', async ({ page }) => {
  const result = page.getByTestId('sort-result');
  const radios = page.locator('ion-modal').getByRole('radio');

  await openOverlay(button(page, 'Kurz sortieren'));
  await expect(radios).toHaveText(['Nach Artikelname', 'Nach Kategorie']);
  await press(page, 'Tab', 'Enter');
  await expect(result).toHaveText('{}');

  await openOverlay(button(page, 'Sortieren'));
  await expect(radios.first()).toBeVisible();
  await press(page, 'Tab', 'Tab', 'ArrowDown');
  await expect(radios.nth(1)).toBeChecked();
  await press(page, 'Shift+Tab', 'Enter');
  await expect(result).toHaveText('{"selectedSorting":"name-asc"}');
  await expect(button(page, 'Sortieren')).toBeFocused();

  await openOverlay(button(page, 'Sortieren'));
  await expect(radios.nth(1)).toBeChecked();
  await press(page, 'Escape');
  await expect(result).toHaveText('null');
});

test('the line and the way back to the top come and go with the scrolling', async ({ page }) => {
  const line = page.locator('app-line-when-scrolled');
  const toTop = button(page, 'Nach oben');

  await scrollTo(page, 2);
  await expect(line).toHaveCSS('background-color', 'rgb(230, 225, 218)');
  await scrollTo(page, 1);
  await expect(line).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)');
  await expect(toTop).toBeHidden();

  await scrollTo(page, 500);
  await expect(toTop).toBeVisible();
  await toTop.press('Enter');
  await expect(page.locator('app-tab-swipe').first()).toBeInViewport({ ratio: 1 });
  await expect(toTop).toBeHidden();
  await expect(page.locator('ion-content')).toBeFocused();
  await press(page, 'Tab');
  await expect(button(page.locator('app-tab-swipe'), 'Mein Vemo')).toBeFocused();
});

test('an element is told of every coming and going, and of its first appearance once', async ({ page }) => {
  const sightings = page.getByTestId('sightings');
  await expect(sightings).toHaveText(/: out false\s*$/);
  await sightings.scrollIntoViewIfNeeded();
  await expect(sightings).toHaveText(/: out false first output in true\s*$/);
  await scrollTo(page, 0);
  await expect(sightings).toHaveText(/in true out false\s*$/);
  await sightings.scrollIntoViewIfNeeded();
  await expect(sightings).toHaveText(/: out false first output in true out false in true\s*$/);
});

test('a first-visit tutorial is marked before it opens and stays away; one without slides waits', async ({
  app,
  page,
}) => {
  await button(page, 'Einmalig, leer').click();
  const opener = button(page, 'Einmalig');
  const modal = await openOverlay(opener);
  expect(await app.state('preferences')).toMatchObject({ dismissedTutorials: ['lists'] });
  await button(modal, 'Schliessen').click();
  await expect(modal).toHaveCount(0);

  await opener.click();
  await openOverlay(button(page, 'Anleitung'));
  await expect(page.locator('ion-modal')).toHaveCount(1);
});
