/*
 * Follows a customer's shopping lists from creation through filling, sorting, renaming and sharing
 * to deletion, on a phone and on a tablet. A test acts on the screen and, where data changes, asks
 * the server through `listsOnServer`, polling because the change may reach it after the tap.
 * Failures are made by answering chosen requests in the browser with `page.route`, while the other
 * requests go through. The expected numbers rest on the starting data: four products in
 * Sonntagsbrunch, eight in Wocheneinkauf and four in Apéro mit Freunden.
 */
import type { MyListsResponse } from '@app/lists/my-lists/my-lists.model';
import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { cartInShop } from './support/cart';
import { button, expectNoModal } from './support/controls';
import { swipeAndDelete } from './support/gestures';
import { listOnServer, openLists } from './support/lists';
import { holdRequests } from './support/network';
import { askShop } from './support/shop';
import { expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

const MY_LISTS = '/tabs/lists?segment=my-lists';
const BRUNCH_LIST = '/tabs/lists/my-list-details/brunch';
/**
 * A refusal with a message for the customer. The first test expects exactly this text in the
 * toast.
 */
const REFUSAL = { status: 400, json: { errorType: 'ValidationError', message: 'Gerade nicht möglich.' } };

/**
 * The word after the name belongs to the row's accessible name and sets it apart from other
 * buttons that mention the same list.
 */
const listRow = (app: App, name: string) => app.screen.getByRole('button', { name: `${name} Zuletzt` });
const titles = (app: App) => app.screen.locator('lists-product-tile .title');
const confirm = (page: Page) => button(page.getByRole('alertdialog'), 'Löschen').click();

/**
 * Gives the number of products for each list name. Two lists with the same name would fall into
 * one entry, so a check for duplicates has to count rows on the screen instead.
 */
async function listsOnServer(app: App): Promise<Record<string, number>> {
  const { lists } = await askShop<MyListsResponse>(app, 'GET', '/lists');
  return Object.fromEntries(lists.map(({ name, productCount }) => [name, productCount]));
}

async function openBrunchList(app: App): Promise<void> {
  await openLists(app, MY_LISTS);
  await listRow(app, 'Sonntagsbrunch').click();
  await app.expectPage(BRUNCH_LIST);
}

test('the prompt refuses a long name, keeps a refused one, and makes one list', async ({ app, page }) => {
  await openLists(app, MY_LISTS);
  await button(app.screen, 'Neue Liste').click();
  const [field, save] = [page.getByRole('textbox', { name: 'Name der Liste' }), button(page, 'Speichern')];
  // One character more than the 50 allowed. Enter is pressed as well, because it is a second way
  // to save beside the button.
  await field.fill('x'.repeat(51));
  await field.press('Enter');
  await expect(save).toBeDisabled();
  await expect(page.getByText('Höchstens 50 Zeichen')).toBeVisible();

  // `times: 1` refuses the first request only, so the next attempt reaches the server. In between,
  // the typed name must still be in the field.
  await page.route('**/lists/add?*', (route) => route.fulfill(REFUSAL), { times: 1 });
  await field.fill('Grillabend');
  await save.click();
  await expect(app.toast).toContainText('Gerade nicht möglich.');
  await expect(field).toHaveValue('Grillabend');
  await expect(app.toast).toHaveCount(0);

  // Holding the request keeps the first save under way while Enter and the button are both used.
  // After `letPass` there must be one row, and two calls in all: the refused one and a single one
  // for the double attempt.
  const letPass = await holdRequests(page, '**/lists/add?*');
  await field.press('Enter');
  await page.getByRole('button', { name: 'Speichern' }).click();
  await letPass();
  await expect(listRow(app, 'Grillabend')).toHaveCount(1);
  expect(app.restPaths.filter((path) => path === '/lists/add')).toHaveLength(2);
});

test('a tile’s list button ticks the lists that hold the product, and adds and removes it', async ({ app, page }) => {
  await openLists(app, '/tabs/products/category/m_0104');
  const strawberries = app.screen.locator('app-product-tile', { hasText: 'Erdbeeren' }).first();
  await button(strawberries, 'Auf eine Liste setzen: Erdbeeren').click();
  const choice = (name: string) => page.getByRole('checkbox', { name });
  await expect(choice('Sonntagsbrunch')).toBeChecked();
  await expect(choice('Wocheneinkauf')).not.toBeChecked();
  await app.expectAccessible();

  // Only additions to the Apéro list are refused; the other lists keep talking to the server.
  await page.route('**/apero/add-entries?*', (route) => route.fulfill(REFUSAL));
  // Each click toggles. Sonntagsbrunch held the product and drops from 4 to 3, Wocheneinkauf gains
  // it and rises from 8 to 9, and the refused Apéro loses its tick again and stays at 4.
  for (const name of ['Mein Einkaufszettel', 'Sonntagsbrunch', 'Wocheneinkauf', 'Apéro']) await choice(name).click();
  await expect(choice('Apéro')).not.toBeChecked();
  await expect.poll(() => listsOnServer(app)).toEqual({ Sonntagsbrunch: 3, Wocheneinkauf: 9, 'Apéro mit Freunden': 4 });
  // 'Mein Einkaufszettel' is not among the lists that `/lists` returns, so it is read separately.
  await expect.poll(() => listOnServer(app)).toContain('1 Erdbeeren');
  await button(page, 'Anwenden').click();
  await expect(page.locator('ion-popover')).toHaveCount(0);
});

test('a list is put into the cart, without the row that was just deleted', async ({ app, page }) => {
  await openBrunchList(app);
  await swipeAndDelete(page, app.screen.locator('lists-product-tile', { hasText: 'Blütenhonig' }));
  await expect(button(app.screen, 'Rückgängig')).toBeVisible();
  // The cart is filled while the deletion can still be undone. The deleted honey must be missing
  // both from the cart and from the list on the server, which goes from 4 products to 3.
  await app.screen.locator('add-all-to-cart button').click();
  const cart = await cartInShop(app);
  await expect.poll(() => cart.quantities()).toEqual({ 123: 2, 1015: 2, 2011: 1 });
  await expect.poll(() => listsOnServer(app)).toMatchObject({ Sonntagsbrunch: 3 });
  await app.expectPage('/shopping-cart');
  await app.dispatch({ type: '[Navigation] Navigate back' });
  await app.expectPage(BRUNCH_LIST);
});

test('a list is sorted and renamed, and both can be changed back', async ({ app, page }) => {
  await openBrunchList(app);
  await button(app.screen, 'Bearbeiten').click();
  const dialog = page.locator('ion-modal');
  // The order is changed with the dialog still open, and the first title in the list behind it
  // shows whether it took effect.
  for (const [order, first] of [
    ['Nach Name', 'Apfelsaft'],
    ['Zuletzt hinzugefügt', 'Erdbeeren'],
  ] as const) {
    await dialog.getByRole('radio', { name: order }).click();
    await expect(titles(app).first()).toContainText(first);
  }
  // The second round restores the original name.
  for (const name of ['Zmorge', 'Sonntagsbrunch']) {
    await dialog.getByRole('textbox').fill(name);
    await dialog.getByRole('textbox').press('Enter');
    // The name is given as an array so that it counts as one key; a plain string would be split at
    // dots.
    await expect.poll(() => listsOnServer(app)).toHaveProperty([name]);
  }
  await app.expectAccessible();
});

test('a list is shared, emptied and deleted', async ({ app, page }) => {
  await openBrunchList(app);
  await button(app.screen, 'Bearbeiten').click();
  const dialog = page.locator('ion-modal');
  await button(dialog, 'Liste teilen').click();
  await expect(page.getByText(`${app.origin}/de/@vemoch/app-vemo/shared/list/anna-brunch`)).toBeVisible();
  // Closes only what sharing opened. The edit dialog below has to stay, as the next steps use it.
  await page.keyboard.press('Escape');

  await button(dialog, 'Alle Produkte löschen').click();
  await confirm(page);
  await expect(button(dialog, 'Alle Produkte löschen')).toBeDisabled();
  // A double tap must not ask twice: one confirmation has to be enough to get back to the
  // overview.
  await button(dialog, 'Liste löschen').dblclick();
  await confirm(page);
  await app.expectPage('/tabs/lists');
  await expect(listRow(app, 'Wocheneinkauf')).toBeVisible();
  await expect(listRow(app, 'Sonntagsbrunch')).toHaveCount(0);
});

test('a failed load says so, and can be tried again', async ({ app, page }) => {
  // Covers three requests: all lists, the brunch list and the customer's products. Both segments
  // opened below therefore fail to load.
  await page.route(/\/(lists|lists\/brunch|myproducts\/)\?/, (route) => route.fulfill({ status: 500 }));
  await openLists(app, '/tabs/lists?segment=my-topproducts');
  const failure = app.screen.getByText('Laden hat nicht geklappt');
  await expect(failure).toBeVisible();
  await button(app.screen, 'Meine Listen').click();
  await expect(app.screen.locator('app-my-lists')).toContainText('Laden hat nicht geklappt');

  // From here on requests get through again, so the retry can succeed without a restart.
  await page.unrouteAll();
  await button(app.screen, 'Erneut versuchen').click();
  await expect(listRow(app, 'Wocheneinkauf')).toBeVisible();
});

test.describe('on a tablet', () => {
  // Wide enough for the overview and an open list to stand side by side.
  test.use({ viewport: { width: 1024, height: 768 } });

  test('a list stands beside the overview, and loses an entry without a swipe', async ({ app, page }) => {
    await openLists(app, MY_LISTS);
    // The second row is tapped without going back first, which works only if the overview stays on
    // the screen. The four titles then belong to the second list.
    await listRow(app, 'Wocheneinkauf').click();
    await listRow(app, 'Apéro mit Freunden').click();
    await expect(titles(app)).toHaveCount(4);
    await app.expectAccessible();

    await button(app.screen, 'Bearbeiten').click();
    await button(page, 'Mengen').click();
    // The first button in the quantity group takes the product out, so the list goes from 4
    // entries to 3 without a swipe.
    await page.getByRole('group', { name: 'Grüne Oliven' }).getByRole('button').first().click();
    await button(page.locator('ion-modal'), 'Schliessen').click();
    await expectNoModal(page);
    await expect(titles(app)).toHaveCount(3);
    await expect(listRow(app, 'Apéro mit Freunden')).toContainText('3 Produkte');

    await swipeAndDelete(page, app.screen.locator('app-swipe-row', { hasText: 'Apéro' }));
    await confirm(page);
    // Deleting the list that is open must also empty the area beside the overview.
    await expect(titles(app)).toHaveCount(0);
    await expect.poll(() => listsOnServer(app)).toEqual({ Sonntagsbrunch: 4, Wocheneinkauf: 8 });
  });
});
