import { goTo } from './support/app';
import { button, expectNoModal } from './support/controls';
import { expect, provoke, test } from './support/test';

test('a shared link opens the recipe, whose products go into the cart and onto a list', async ({ app, page }) => {
  await app.open();
  await app.skipTutorials();
  await app.signIn();
  await app.open('/r/73');
  await app.expectPage('/recipe/73');
  await expect(app.screen.getByRole('heading', { level: 1 })).toHaveText('Spaghetti al pomodoro');
  await button(app.screen, 'Zutaten').click();
  await expect(app.screen.getByText('Für 4 Personen')).toBeVisible();
  await expect(app.screen.getByRole('listitem').filter({ hasText: '800 g' })).toContainText('Rispentomaten');

  const products = app.screen.locator('app-product-cards').first();
  const wines = app.screen.locator('app-product-cards').last();
  await products.getByRole('button', { name: /Rispentomaten/ }).click();
  await page.locator('ion-popover .slide:not([inert]) app-add-to-cart').getByRole('button').click();
  await expect.poll(() => app.restPaths).toContain('/cart/fast-add');
  await page.keyboard.press('Escape');
  await expect(page.locator('ion-popover')).toHaveCount(0);

  await button(products, 'Alle anzeigen').click();
  await expect(app.screen.locator('app-product-tile')).toHaveCount(6);
  await expect(app.screen.locator('add-all-to-cart')).toBeVisible();
  await app.screen.locator('app-new-list-button').getByRole('button').click();
  const listName = page.locator('ion-modal').getByRole('textbox');
  await expect(listName).toHaveValue('Rezept Spaghetti al pomodoro');
  await listName.press('Enter');
  await expectNoModal(page);
  const entries = app.restCalls.find((call) => call.url().includes('/add-entries'));
  expect(entries?.postData()).toContain('"1007"');

  await button(app.screen, 'Zurück').click();
  await app.expectPage('/recipe/73');
  await button(wines, 'Alle anzeigen').click();
  await expect(app.screen.locator('app-product-tile')).toHaveCount(3);
  await expect(app.screen.locator('add-all-to-cart')).toHaveCount(0);
});

test('a recipe that cannot be loaded says so, and a later entry asks for what is still missing', async ({
  app,
  page,
}) => {
  provoke(page, /^404 GET .*\/recipes\/0/);
  const timesAsked = (path: string) => app.restPaths.filter((asked) => asked === path).length;
  await page.route('**/recipes/77?*', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
  await page.route('**/recipes/77/wines?*', () => undefined, { times: 1 });
  await app.open('/recipe/77');
  await button(app.screen, 'Erneut versuchen').click();
  await expect(app.screen.getByRole('heading', { name: 'Die Produkte' })).toBeVisible();

  await goTo(app, '/product/details/123');
  await button(app.screen, 'Zurück').click();
  await expect(app.screen.getByRole('heading', { name: 'Passende Weine' })).toBeVisible();
  expect(timesAsked('/recipes/77/products')).toBe(1);

  await goTo(app, '/recipe/0');
  await expect(app.screen.getByText('Rezept nicht gefunden')).toBeVisible();
});

test('a recipe and a recall opened without a network appear once there is one', async ({ app, page }) => {
  const setConnected = (connected: boolean) => page.evaluate((is) => window.phone.setConnected(is), connected);
  await app.open('/tabs/more');
  const headings = {
    '/recipe/73': 'Spaghetti al pomodoro',
    '/tabs/home/product-recall-single-view/0': 'Rückruf: geröstete Erdnüsse',
  };
  for (const [path, name] of Object.entries(headings)) {
    await setConnected(false);
    await app.open(path);
    await expect(button(app.screen, 'Erneut versuchen')).toBeVisible();
    await setConnected(true);
    await expect(app.screen.getByRole('heading', { name })).toBeVisible();
  }
});
