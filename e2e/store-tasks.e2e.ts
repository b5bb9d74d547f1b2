import { REST } from './support/app';
import { signInWithCart } from './support/cart';
import { button, expectNoModal } from './support/controls';
import { openLists } from './support/lists';
import { searchPlace, setLocation, storeRow, storeSearches } from './support/stores';
import { expect, test } from './support/test';

test('from the cart a pick-up store is found and set, and a refused one is not marked', async ({ app, page }) => {
  const SET_ADDRESS = `**${REST}/cart/delivery-address/set/*`;
  await app.open();
  await signInWithCart(app, { 123: 1 });
  await app.dispatch({ type: '[App] open url', url: '/shopping-cart' });
  await app.expectPage('/shopping-cart');
  await page.locator('ion-segment-button', { hasText: 'Abholung' }).click();
  await page.locator('#pickup-list-station').click();
  await app.expectPage('/shopping-cart/locations/search/pickup');

  await page.route(SET_ADDRESS, (route) => route.fulfill({ status: 500 }), { times: 1 });
  await page.getByRole('radio', { name: 'Vemo Zürich Oerlikon' }).click();
  await expect(app.toast).toContainText('wissen nicht, ob es geklappt hat');
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);

  await searchPlace(app.screen, 'Bern');
  await app.expectPage('/tabs/shopping-cart/locations/results/pickup');
  await page.getByRole('radio', { name: 'Vemo Bern Wankdorf' }).click();
  await app.expectPage('/shopping-cart');
  await expect(page.locator('#pickup-list-station')).toContainText('3014 Bern');
  expect(storeSearches(app)).toMatchObject([{ onlyPickupPossible: 'true' }]);

  await page.goBack();
  await app.expectPage('/tabs/shopping-cart/locations/results/pickup');
  await expect(app.screen.getByRole('radio', { checked: true })).toHaveText('Vemo Bern Wankdorf');
  await button(app.screen, 'Zurück').click();
  await app.expectPage('/shopping-cart');

  // The second time round, the same pages are handed another place.
  await page.locator('#pickup-list-station').click();
  await expect(page.getByRole('radio', { checked: true })).toHaveText('Vemo Bern Wankdorf');
  await app.expectAccessible();
  await searchPlace(app.screen, 'Basel');
  await page.getByRole('radio', { name: 'Vemo Basel Dreispitz' }).click();
  await app.expectPage('/shopping-cart');
  await expect(page.locator('#pickup-list-station')).toContainText('4053 Basel');
});

test('on the map only a store that offers a pick-up can be chosen for it', async ({ app, page }) => {
  const infoWindow = page.locator('app-store-info-window');
  await app.open();
  await signInWithCart(app, { 123: 1 });
  await app.dispatch({ type: '[Locations] Add favorite location', locationId: '1008' });
  await app.dispatch({ type: '[App] open url', url: '/shopping-cart/locations/search/pickup' });
  await expect(page.getByRole('radio', { name: 'Vemo Zürich Witikon' })).toBeDisabled();
  await button(page, 'Auf der Karte anzeigen').click();

  await page.getByAltText('Vemo Zürich Witikon').click();
  await expect(infoWindow).toContainText('Keine Abholung möglich');
  await infoWindow.click();
  await page.getByAltText('Vemo Zürich Oerlikon').press('Enter');
  await expect(infoWindow).toContainText('Hier abholen');
  await app.expectAccessible();
  await infoWindow.click();
  await app.expectPage('/shopping-cart');
  expect(await app.actions('[Cart] Set delivery address')).toMatchObject([{ addressId: 'store-1003' }]);
});

test('a shopping list’s stock is checked in each favourite store, opens in groups, and again after a change', async ({
  app,
  page,
}) => {
  const checks = () => app.restPaths.filter((path) => path.endsWith('/product-availability'));
  await openLists(app);
  await button(page, 'Verfügbarkeit in Filialen prüfen').click();
  await expect(storeRow(app.screen, 'Oerlikon')).toContainText('von 6 Produkten verfügbar');
  await expect(storeRow(app.screen, 'Wiedikon')).toContainText('von 6 Produkten verfügbar');
  await button(storeRow(app.screen, 'Wiedikon'), 'Verfügbarkeit ansehen').click();
  await app.expectPage('/tabs/lists/locations/list-products-availability');
  await expect(app.screen.getByRole('heading')).toContainText(['Wiedikon', 'Verfügbar', 'Einträge ohne Produkt']);
  await expect(app.screen.getByRole('listitem').filter({ hasText: 'Grillkohle' })).toContainText('2 kg');
  await app.expectAccessible();
  expect(checks()).toEqual(['/locations/1003/product-availability', '/locations/1005/product-availability']);

  await app.tab('Listen').click();
  await app.expectPage('/tabs/lists');
  await app.screen.getByRole('checkbox', { name: 'Grillkohle' }).click();
  await button(page, 'Verfügbarkeit in Filialen prüfen').click();
  await expect(storeRow(app.screen, 'Oerlikon')).toContainText('von 5 Produkten verfügbar');
  await expect.poll(checks).toHaveLength(4);
});

test('a product’s page shows its stock in the favourites from the start of a run, and asks any other store', async ({
  app,
  page,
}) => {
  const widget = page.locator('app-product-availability');
  await app.open('/product/details/123');
  await app.signIn();
  await app.reload();
  await expect(widget.getByRole('button')).toHaveText([
    /Oerlikon\s+Verfügbar/,
    /Wiedikon\s+Nicht verfügbar/,
    'In einer Filiale prüfen',
  ]);

  await button(widget, 'In einer Filiale prüfen').click();
  await searchPlace(app.screen, 'Bern');
  await expect(storeRow(app.screen, 'Bern').first()).toContainText('Verfügbar');
  expect(storeSearches(app)).toMatchObject([{ availabilityProductId: '123', onlyWithAvailableProductId: 'true' }]);
});

test('the offers tab opens the chosen store’s magazine and remembers the store', async ({ app, page }) => {
  await app.open('/tabs/offers');
  await page.getByRole('button', { name: 'Filiale wählen' }).click();
  await searchPlace(app.screen, 'Chur');
  await page.getByRole('radio', { name: 'Vemo Chur' }).click();
  await expect(app.inAppBrowser).toBeVisible();
  expect(await app.phoneCalls('BrowserPro', 'loadUrl')).toMatchObject([
    { url: expect.stringContaining('/magazines/de/1045.pdf') },
  ]);

  await app.reload();
  await expect(app.screen.locator('app-magazine')).toContainText('Vemo Chur');
});

test('the filter narrows a category to one store, and store and count go back together', async ({ app, page }) => {
  const modal = page.locator('ion-modal');
  const facetPage = modal.locator('app-filter-details-locations');
  const apply = facetPage.locator('ion-footer ion-button');
  await app.open('/tabs/products/category/m_0100');
  await app.signIn();
  await setLocation(page, { permission: 'granted' });
  await button(page, 'Filtern und sortieren').click();
  await modal.getByRole('button', { name: 'Filiale' }).click();
  await expect(page.getByRole('radio', { name: 'Alle Filialen' })).toBeChecked();
  await expect(apply).toHaveText('54 Treffer anzeigen');

  await button(page, 'Filialen in meiner Nähe').click();
  await expect(storeRow(modal, 'Hauptbahnhof')).toContainText('945 m');
  await page.getByRole('radio', { name: 'Vemo Zürich Hauptbahnhof' }).dblclick();
  await expect(modal.locator('app-filter-details-locations-results')).toHaveCount(0);
  await expect(page.getByRole('radio', { checked: true })).toHaveText('Vemo Zürich Hauptbahnhof');
  await expect(apply).not.toHaveText('54 Treffer anzeigen');
  const narrowed = await apply.innerText();
  await app.expectAccessible();

  await page.route(`**${REST}/products/category/*1003_POS*`, (route) => route.fulfill({ status: 500 }));
  await Promise.all([page.waitForResponse(/1003_POS/), page.getByRole('radio', { name: 'Oerlikon' }).click()]);
  await expect(page.getByRole('radio', { checked: true })).toHaveText('Vemo Zürich Hauptbahnhof');
  await expect(apply).toHaveText(narrowed);

  await Promise.all([page.waitForRequest(/posFilter:1002_POS/), apply.click()]);
  await expectNoModal(page);
  await expect(app.screen.locator('app-filter-bar')).toContainText('1');

  // A link names the store by its id alone.
  await app.open('/tabs/products/category/m_0100?query=posFilter:1005_POS');
  await button(page, 'Filtern und sortieren').click();
  await modal.getByRole('button', { name: 'Filiale' }).click();
  await expect(facetPage.getByRole('radio', { checked: true })).toHaveText('Vemo Zürich Wiedikon');
});
