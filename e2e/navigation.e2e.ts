/*
 * Checks how the app moves between pages: through the system's back button, the tabs, the back
 * button in the header and the keyboard alone. Tests step through a fixed route and compare the
 * address after every step, so a later step holds only if the earlier ones landed where expected.
 * Where the address cannot tell one step from two, or a press from no press, the recorded actions
 * are counted as well.
 */
import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { ENTRY_PAGE } from './support/lists';
import { expect, test } from './support/test';

/**
 * The button is looked up on the whole page, not in `app.screen`, since it belongs to the
 * simulated phone and not to a page of the app.
 */
const pressSystemBack = (page: Page) => page.getByRole('button', { name: 'System back' }).click();
/**
 * `exact` keeps 'Filialen' from also matching a longer name that contains it.
 */
const tap = (app: App, name: string) => app.screen.getByRole('button', { name, exact: true }).click();

test('back leads through the stacks of the tabs, and out of the app at the end', async ({ app, page }) => {
  await app.open('/?platform=android');
  await app.skipTutorials();
  await app.signIn();
  await tap(app, 'Filialen');
  await app.expectPage('/tabs/home/locations/search/stores');
  await app.tab('Listen').click();
  await app.expectPage('/tabs/lists');
  await tap(app, 'Servietten 1');
  await app.expectPage(ENTRY_PAGE);

  // The way back crosses tabs: from the entry to the list overview, then to the store search left
  // open under Start, and last to the root of Start. Address, selected tab and heading must change
  // together.
  for (const [path, tab, heading] of [
    ['/tabs/lists', 'Listen', 'Mein Einkaufszettel'],
    ['/tabs/home/locations/search/stores', 'Start', 'Filialen'],
    ['/tabs/home', 'Start', 'Willkommen bei Vemo'],
  ] as const) {
    await pressSystemBack(page);
    await app.expectPage(path);
    await expect(page.getByRole('tab', { selected: true })).toHaveAccessibleName(tab);
    await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText(heading);
  }
  // Nothing is left to go back to, so this press leaves the app, and the phone offers to start it
  // again.
  await pressSystemBack(page);
  await expect(page.getByRole('button', { name: 'Start Vemo again' })).toBeVisible();
});

test('a tab remembers its page, and a second tap leads to its root', async ({ app }) => {
  await app.open();
  await app.skipTutorials();
  await tap(app, 'Filialen');
  await app.expectPage('/tabs/home/locations/search/stores');
  await app.tab('Mehr').click();
  await app.expectPage('/tabs/more');
  // The first tap on Start brings back the store search left there; the second, with the tab
  // already open, leads to its root. That second tap is recorded as going from home to home.
  await app.tab('Start').click();
  await app.expectPage('/tabs/home/locations/search/stores');
  await app.tab('Start').click();
  await app.expectPage('/tabs/home');
  expect(await app.actions('[TabsPage] tab clicked')).toMatchObject([
    { oldTab: 'home', newTab: 'more' },
    { oldTab: 'more', newTab: 'home' },
    { oldTab: 'home', newTab: 'home' },
  ]);
});

test('a double tap on back goes back once', async ({ app }) => {
  await app.open();
  await tap(app, 'Filialen');
  await app.expectPage('/tabs/home/locations/search/stores');
  await app.dispatch({ type: '[App] open url', url: '/p/123' });
  await app.expectPage('/product/details/123');
  // Both clicks run within one call in the page, so the second comes before the app can react to
  // the first. Two separate clicks from the test could leave time for the page to change.
  await app.screen
    .getByRole('button', { name: 'Zurück' })
    .evaluate((button: HTMLElement) => [button.click(), button.click()]);
  // A second step back would have ended on the home page.
  await app.expectPage('/tabs/home/locations/search/stores');
  expect(await app.actions('[Navigation] Navigate back')).toHaveLength(1);
});

test("Android's back button closes a dialog unless it blocks, and ends a search in one step", async ({ app, page }) => {
  // Shows a dialog by dispatching the action directly, so that only `isBlocking` differs between
  // the two cases.
  const showDialog = (isBlocking: boolean) =>
    app.dispatch({ type: '[Notifications] Display a dialog as alert', payload: { title: 'Hallo', isBlocking } });
  const dialog = page.locator('ion-alert');
  await app.open('/?platform=android');
  await app.dispatch({ type: '[App] open url', url: '/tabs/home/category/m_0101' });
  await app.expectPage('/tabs/home/category/m_0101');
  await tap(app, 'Produkte suchen');
  await page.getByRole('searchbox').fill('Milch');
  await expect.poll(() => app.state('search')).toMatchObject({ searchIsActive: true, searchTerms: 'Milch' });

  await showDialog(false);
  await expect(dialog).toBeVisible();
  // This press is used up by the dialog, and the search stays open beneath it.
  await pressSystemBack(page);
  await expect(dialog).toHaveCount(0);
  await app.expectPage('/search');
  // One press ends the search even though a term has been typed; it does not merely clear the
  // field.
  await pressSystemBack(page);
  await app.expectPage('/tabs/home/category/m_0101');
  expect(await app.state('search')).toMatchObject({ searchIsActive: false });

  await showDialog(true);
  await expect(dialog).toBeVisible();
  await pressSystemBack(page);
  // Three presses, three actions. Waiting for the third shows that the press has been handled;
  // without it, the dialog could still be visible simply because nothing had happened yet.
  await expect.poll(() => app.actions('[Navigation] Navigate back')).toHaveLength(3);
  await expect(dialog).toBeVisible();
});

test('the keyboard alone reaches and leaves every kind of page', async ({ app, page }) => {
  // Moves the focus to the target with the Tab key and then presses Enter. Tabs are looked up on
  // the whole page, buttons on the current screen.
  const press = async (role: 'button' | 'tab', name: string) => {
    const target = (role === 'tab' ? page : app.screen).getByRole(role, { name, exact: true }).first();
    // `:focus-within` also holds when the focus sits on something inside the target.
    const isFocused = () => target.evaluate((element) => element.matches(':focus-within'));
    // A header is reached backwards: forwards lies a list of products that grows as the focus moves down.
    const isBehind = role === 'button' && (await app.screen.locator('ion-content:focus-within').count()) > 0;
    // The focus is checked before every key, so a target that already has it needs none. The limit
    // of 40 ends the loop when the target cannot be reached, and the check below then names it.
    for (let step = 0; step < 40 && !(await isFocused()); step++) {
      await page.keyboard.press(isBehind ? 'Shift+Tab' : 'Tab');
    }
    expect(await isFocused(), `${name} is reached`).toBe(true);
    await page.keyboard.press('Enter');
  };
  await app.open('/tabs/more');
  await app.signIn();
  await press('tab', 'Aktionen');
  await app.expectPage('/tabs/offers');
  await app.screen.getByRole('button', { name: 'Filiale wählen' }).press('Enter');
  await app.expectPage('/tabs/offers/locations/search/actionsMagazine');
  // Opening the page must put the focus on its back button, so that a keyboard user can leave at
  // once.
  await expect(app.screen.getByRole('button', { name: 'Zurück' })).toBeFocused();
  await press('button', 'Zurück');
  await app.expectPage('/tabs/offers');

  await press('button', 'Warenkorb');
  await app.expectPage('/shopping-cart');
  await press('button', 'Schliessen');
  await app.expectPage('/tabs/offers');

  await press('button', 'Produkte suchen');
  await expect(page.getByRole('searchbox')).toBeFocused();
  // The line break is typed as Enter and starts the search.
  await page.keyboard.type('Brot\n');
  await app.expectPage('/search-results');
  await press('button', 'Zurück');
  await app.expectPage('/search');
  await expect(page.getByRole('searchbox')).toHaveValue('Brot');
  await press('button', 'Abbrechen');
  await app.expectPage('/tabs/offers');
});
