/*
 * Drives the shopping list through a Playwright page and compares what the screen shows with the
 * app's state and with the list on the server. The tests disturb the connection or single
 * requests, edit meanwhile, and then wait for the server to agree. Because edits go through a
 * queue, expectAllSent or a poll of the server has to come before a final comparison. A restart is
 * played by app.reload, which in turn has to wait until the needed data is stored.
 */
import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { button, expectNoModal } from './support/controls';
import { swipeAndDelete } from './support/gestures';
import { ENTRY_PAGE, listOnServer, openLists } from './support/lists';
import { setConnected } from './support/network';
import { askShop } from './support/shop';
import { expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

/**
 * Role names match as substrings by default; the exact name keeps entries apart whose text merely
 * contains this one.
 */
const tick = (app: App, name: string) => app.screen.getByRole('checkbox', { name, exact: true });
/**
 * The text filter accepts more text around the name, so a row is still found while it shows its
 * deletion notice.
 */
const row = (app: App, name: string) => app.screen.locator('app-shopping-list-tile', { hasText: name });
/**
 * The child combinator takes names from rows directly below the page element. The ticked Karotten
 * is expected not to be among them.
 */
const openNames = (app: App) => app.screen.locator('.page > app-entry-rows .name');

async function addTexts(page: Page, ...texts: string[]): Promise<void> {
  await button(page, 'Produkt hinzufügen').click();
  const dialog = page.locator('ion-modal');
  for (const text of texts) {
    await dialog.getByRole('textbox').fill(text);
    // The button is looked up by the text just typed, so the press waits until the dialog offers
    // exactly that entry.
    await button(dialog, text).press('Enter');
  }
  await button(dialog, 'Schliessen').click();
  // Callers go on with the list underneath, which a dialog still closing would cover.
  await expectNoModal(page);
}

async function expectAllSent(app: App): Promise<void> {
  // An empty expected array matches only an empty array, so one change left in either queue keeps
  // the poll running.
  await expect.poll(() => app.state('shopping_list')).toMatchObject({ pendingChanges: [], syncingChanges: [] });
}

test('edits without a signal show at once, survive a restart and then leave one at a time', async ({ app, page }) => {
  await openLists(app);
  // The list has to be loaded before the connection goes, or there would be nothing to edit
  // offline.
  await expect(tick(app, 'Karotten')).toBeVisible();
  await setConnected(page, false);

  await addTexts(page, 'Kerzen', '<b>Zündhölzer');
  await tick(app, 'Karotten').click();
  await swipeAndDelete(page, row(app, 'Avocados'));
  await expect(row(app, 'Avocados')).toContainText('wurde gelöscht');
  await app.screen.getByRole('textbox', { name: 'Notiz' }).fill('Taschen mitnehmen');
  await page.evaluate(() => window.phone.pause());
  // The note is the last edit. Reloading before it is stored would lose what exists in memory
  // alone.
  await expect.poll(() => app.stored('STATE_shopping_list')).toContain('Taschen');

  await app.reload();
  // The later addition stands first, the ticked Karotten and the deleted Avocados are missing, and
  // the tag in the first name has to appear as plain text.
  const open = ['<b>Zündhölzer', 'Kerzen', 'Rispentomaten', 'Sauerteig-Baguette', 'Grillkohle', 'Servietten'];
  await expect(openNames(app)).toHaveText(open);
  await expect(app.screen.getByRole('textbox', { name: 'Notiz' })).toHaveValue('Taschen mitnehmen');
  await app.expectAccessible();

  const traffic: string[] = [];
  // The method is noted before the request goes on and the answer before the app receives it. Two
  // requests under way together would therefore show as two methods in a row.
  await page.route('**/lists/shoppinglist/**', async (route) => {
    traffic.push(route.request().method());
    const response = await route.fetch();
    traffic.push('answer');
    await route.fulfill({ response });
  });
  await setConnected(page, true);
  await expectAllSent(app);
  // The five edits above leave as four requests, and the strict alternation shows that each one
  // waited for the answer before it.
  expect(traffic).toEqual(['PUT', 'answer', 'DELETE', 'answer', 'POST', 'answer', 'PUT', 'answer']);
  expect(await listOnServer(app)).toEqual([
    '1 <b>Zündhölzer',
    '1 Kerzen',
    '1 Sauerteig-Baguette',
    '1 Servietten',
    '2 Grillkohle',
    '2 Rispentomaten',
    '✓ 1 Karotten',
    '✓ 2 Vollmilch',
  ]);
  // The answers from the server must not rearrange what the customer sees.
  await expect(openNames(app)).toHaveText(open);
});

test('an addition whose answer is held back over a restart is on the server once', async ({ app, page }) => {
  await openLists(app);
  await expect(tick(app, 'Karotten')).toBeVisible();
  // The request reaches the server, but the page never gets its answer because the route is not
  // fulfilled. With one use the handler is spent, so a repetition passes normally.
  await page.route('**/add-entries?*', (route) => void route.fetch(), { times: 1 });
  await addTexts(page, 'Kerzen');
  // Restarting earlier would test a lost request instead of a lost answer.
  await expect.poll(() => listOnServer(app)).toContain('1 Kerzen');
  // Until its mark is stored, the tutorial would come back after the restart and cover the list.
  await expect.poll(() => app.stored('STATE_preferences')).toContain('"lists"');

  await app.reload();
  await expectAllSent(app);
  // Adding twice would fail here either way, as a second line or as "2 Kerzen".
  expect((await listOnServer(app)).filter((entry) => entry.includes('Kerzen'))).toEqual(['1 Kerzen']);
  await expect(tick(app, 'Kerzen')).toHaveCount(1);
});

test('the only entry, never sent, is deleted and brought back without a signal', async ({ app, page }) => {
  await openLists(app);
  await expect(tick(app, 'Karotten')).toBeVisible();
  await setConnected(page, false);
  await button(app.screen, 'Bearbeiten').click();
  await button(page, 'Alle Produkte löschen').click();
  await button(page.getByRole('alertdialog'), 'Löschen').click();
  await expect(app.screen.getByText('Dein Einkaufszettel ist leer')).toBeVisible();

  // This entry is created offline, so its deletion and return happen before the server has heard
  // of it.
  await addTexts(page, 'Kerzen');
  await button(app.screen, 'Kerzen löschen').press('Enter');
  await button(app.screen, 'Rückgängig').click();
  await expect(openNames(app)).toHaveText(['Kerzen']);

  await setConnected(page, true);
  // Comparing the whole list also shows that the earlier deletion of all entries has arrived.
  await expect.poll(() => listOnServer(app)).toEqual(['1 Kerzen']);
});

test('a text is rewritten, becomes a product and keeps its quantity; a 0 asks first', async ({ app, page }) => {
  await openLists(app);
  await row(app, 'Grillkohle').getByText('Grillkohle').click();
  await app.screen.getByRole('textbox', { name: 'Eintrag' }).fill('Erdbeeren');
  await button(app.screen, 'Passendes Produkt wählen').click();
  // The 2 comes from Grillkohle: rewriting the text must not reset the quantity to 1.
  await expect.poll(() => listOnServer(app)).toContain('2 Erdbeeren');
  await expectAllSent(app);
  await expect(app.screen.getByRole('button', { name: /^Auswählen.*Erdbeeren$/ }).first()).toBeVisible();
  await app.tab('Aktionen').click();
  // Seeing the other tab's content proves that the switch has happened before the test turns back.
  await expect(app.screen.getByRole('search')).toHaveText('Produkte suchen');
  await app.tab('Listen').click();
  await app.screen
    .getByRole('button', { name: /^Auswählen.*Erdbeeren$/ })
    .first()
    .click();

  await app.expectPage(ENTRY_PAGE);
  await expect(app.screen.locator('app-product-tile')).toContainText('Erdbeeren');
  const stepper = app.screen.getByRole('group', { name: 'Menge auf dem Einkaufszettel' });
  await expect(stepper.getByRole('textbox')).toHaveValue('2');
  // Between the quantity and the product no opening brace is allowed, so both must belong to the
  // entry with id 3 and not to a neighbour.
  await expect
    .poll(async () => JSON.stringify(await askShop(app, 'GET', '/lists/shoppinglist')))
    .toMatch(/"id":"3","quantity":2,[^{]*"product"/);
  await expectAllSent(app);
  await app.expectAccessible();

  await stepper.getByRole('textbox').click();
  // Unlike fill, typing does not clear the field. The server getting 1500, and not 21500 or 15002,
  // shows that the old 2 was replaced.
  await page.keyboard.type('1500\n');
  await expect.poll(() => listOnServer(app)).toContain('1500 Erdbeeren');
  await expectAllSent(app);

  // The refusal comes first, as the second round starts by checking that 1500 is back. The consent
  // then removes the entry and leaves the page.
  for (const answer of ['Nein', 'Ja']) {
    await expect(stepper.getByRole('textbox')).toHaveValue('1500');
    await stepper.getByRole('textbox').fill('0');
    await stepper.getByRole('textbox').press('Enter');
    await button(page.getByRole('alertdialog'), answer).click();
  }
  await app.expectPage('/tabs/lists');
  await expect(row(app, 'Erdbeeren')).toHaveCount(0);
});

test('what was entered last on an entry’s page is kept on the way back, also after a failed tick', async ({
  app,
  page,
}) => {
  await openLists(app);
  await page.route('**/update-entries?*', (route) => route.abort(), { times: 1 });
  await tick(app, 'Grillkohle').click();
  // Waiting for the failed tick to be queued again makes sure that the following edits meet a
  // change still in doubt.
  await expect.poll(() => app.state('shopping_list')).toMatchObject({ pendingChanges: [{ needsCheck: true }] });

  await row(app, 'Grillkohle').getByText('Grillkohle').click();
  await app.expectPage(ENTRY_PAGE);
  await app.screen.getByRole('textbox', { name: 'Eintrag' }).fill('Briketts');
  await app.screen.locator('app-stepper .plus').click();
  // Nothing confirms the text or the quantity beforehand, so going back has to save both.
  await button(app.screen, 'Zurück').click();
  // All three edits must survive together: the tick whose request failed, the quantity 2 raised by
  // one, and the new text.
  await expect.poll(() => listOnServer(app)).toContain('✓ 3 Briketts');
});

test('a guest is asked to sign in, and a link’s segment waits for a customer', async ({ app, page }) => {
  await app.open();
  await app.skipTutorials();
  await app.dispatch({ type: '[App] open url', url: '/tabs/lists?segment=my-lists' });
  await app.expectPage('/tabs/lists');
  await button(app.screen, 'Produkt hinzufügen').click();
  await expect(button(page, 'Mit Vemo-Login anmelden')).toBeVisible();
  // The expected array has one element, so a second login trigger would fail the test.
  expect(await app.actions('[Auth] trigger login')).toMatchObject([{ loginTriggerType: 'LISTS' }]);
});
