import type { Locator, Page } from '@playwright/test';
import type { App } from './support/app';
import { cartInShop } from './support/cart';
import { button, expectNoModal } from './support/controls';
import { CUSTOMERS, submitLogin } from './support/login';
import { expect, test } from './support/test';

const BEEF = '/product/configurator/1601/BEEFCORNER';

const changes = (app: App) => app.restPaths.flatMap((path) => /corner\/(.+)/.exec(path)?.[1] ?? []);
const stepper = (within: Locator, name: string) => within.getByRole('group', { name, exact: true });
const footer = (app: App) => app.screen.locator('app-footercorner');

/** In one go, so that a busy machine cannot put a pause between the taps. */
const tapQuickly = (target: Locator, times: number) =>
  target.evaluate((element: HTMLElement, count) => {
    for (let done = 0; done < count; done++) element.click();
  }, times);

async function openFromProductPage(app: App, page: Page, type: string): Promise<void> {
  const code = page.url().split('/').at(-1);
  await button(app.screen, 'Menge und Zuschnitt anpassen').click();
  await app.expectPage(`/product/configurator/${code}/${type}`);
}

async function entryInCart(app: App) {
  const { categories } = await (await cartInShop(app)).read();
  return categories[0]?.entries[0];
}

test('the butcher cuts portion by portion, and the cart holds what the page shows', async ({ app, page }) => {
  await app.open('/product/details/1601');
  await app.signIn();
  await openFromProductPage(app, page, 'BEEFCORNER');
  const portions = stepper(app.screen, 'Portionen');

  await tapQuickly(button(portions, 'Menge erhöhen'), 3);
  await expect(footer(app)).toContainText('CHF 95.20');
  expect(changes(app)).toEqual(['quantity/4']);

  await button(app.screen, 'Gewicht pro Portion: Einzeln wählen').click();
  const modal = page.getByRole('dialog', { name: 'Gewicht' });
  await expect(modal).toBeVisible();
  await app.expectAccessible();
  await tapQuickly(button(stepper(page.locator('ion-modal'), 'Portion 2'), 'Mehr'), 2);
  await button(page, 'Anwenden').click();
  await expectNoModal(page);
  await expect(app.screen.locator('app-beefcorner').getByText(/^\d+g$/)).toHaveText(['200g', '250g', '200g', '200g']);
  await expect(footer(app)).toContainText('CHF 101.15');

  await button(portions, 'Menge erhöhen').click();
  await button(page.getByRole('alertdialog', { name: 'Anzahl ändern?' }), 'Abbrechen').click();
  await expect(portions.getByRole('textbox')).toHaveValue('4');
  expect(changes(app)).toEqual(['quantity/4', 'individual-weight']);

  await footer(app).locator('app-add-to-cart').getByRole('button').click();
  await app.screen.locator('app-header-cart-button').getByText('101.15').click();
  await app.expectPage('/shopping-cart');
  await expect(app.screen.locator('app-product-tile-cart')).toContainText('101.15');
  expect((await entryInCart(app))?.product.beefCornerData?.config).toMatchObject({
    quantity: 4,
    weightPerQuantity: [200, 250, 200, 200],
  });
});

test('what a guest has chosen is what the cart gets after the sign-in, and the counts follow each other', async ({
  app,
  page,
}) => {
  await app.open(BEEF);
  await app.screen.getByRole('radio', { name: 'Pfeffer' }).click();
  const portions = stepper(app.screen, 'Portionen');
  await button(portions, 'Menge erhöhen').click();
  await expect(footer(app)).toContainText('Total 400g');

  await footer(app).locator('app-add-to-cart').getByRole('button').click();
  await button(page, 'Mit Vemo-Login anmelden').click();
  await submitLogin(page, CUSTOMERS.shop);
  await button(page.getByRole('alertdialog'), 'Nein').click();
  await expect(app.screen.locator('app-header-cart-button')).toContainText('47.60');
  await expect(app.screen.getByRole('radio', { name: 'Pfeffer' })).toBeChecked();

  await footer(app).locator('app-add-to-cart').getByRole('button').last().click();
  await expect(portions.getByRole('textbox')).toHaveValue('3');
  await button(portions, 'Menge erhöhen').click();
  await expect(footer(app).locator('app-add-to-cart')).toContainText('4');
  expect((await entryInCart(app))?.product.beefCornerData?.config).toMatchObject({ quantity: 4, marinade: 'pepper' });
});

test('a refused change puts its control back', async ({ app, page }) => {
  await app.open(BEEF);
  await page.route('**/beefcorner/**', (route) => route.fulfill({ status: 400, json: {} }));

  await app.screen.getByRole('radio', { name: 'Pikant' }).click();
  await expect(app.toast).toContainText('1601');
  await expect(app.screen.getByRole('radio', { name: 'Keine' })).toBeChecked();

  await app.screen.getByRole('switch').click();
  await expect.poll(() => changes(app)).toContain('cut/false');
  await expect(app.screen.getByRole('switch')).toBeChecked();
});

test('seafood is chosen by weight, which is still there when the page is opened again', async ({ app, page }) => {
  await app.open('/product/details/1623');
  await openFromProductPage(app, page, 'FISHCORNER');
  const weight = stepper(app.screen, 'Gewicht');
  await expect(weight).toHaveText('250g');
  await expect(button(weight, 'Weniger')).toBeDisabled();

  await tapQuickly(button(weight, 'Mehr'), 2);
  await expect(footer(app)).toContainText('Total 750g: 3 x 250g');
  expect(changes(app)).toEqual(['quantity/3']);

  await app.screen.locator('#back-button').click();
  await app.expectPage('/product/details/1623');
  await openFromProductPage(app, page, 'FISHCORNER');
  await expect(weight).toHaveText('750g');
  await button(weight, 'Mehr').click();
  await expect(weight).toHaveText('1000g');
  await expect(button(weight, 'Mehr')).toBeDisabled();
});

test('cheese comes sliced or as a half wheel', async ({ app }) => {
  await app.open('/product/configurator/1611/CHEESECORNER');
  await button(stepper(app.screen, 'Gewicht pro Portion'), 'Mehr').click();
  await expect(footer(app)).toContainText('CHF 8.00');
  await app.expectAccessible();

  await app.screen.getByRole('radio', { name: 'Halber Laib' }).click();
  await expect(footer(app)).toContainText('CHF 80.00');
  await expect(app.screen.getByText('2500g')).toBeVisible();
  await expect(stepper(app.screen, 'Portionen')).toHaveCount(0);

  await app.screen.getByRole('radio', { name: 'In Scheiben' }).click();
  await expect(stepper(app.screen, 'Gewicht pro Portion')).toHaveText('250g');
});

test('the product’s page shows the price of the piece that its cart control adds', async ({ app, page }) => {
  await app.open('/product/details/1611');
  await app.signIn();
  await openFromProductPage(app, page, 'CHEESECORNER');
  await app.screen.getByRole('radio', { name: 'Halber Laib' }).click();
  await expect(footer(app)).toContainText('CHF 80.00');

  await app.screen.locator('#back-button').click();
  await app.expectPage('/product/details/1611');
  await expect(app.screen.locator('ion-footer')).toContainText('80.00');
  await expect(app.screen.locator('app-product-heading')).toContainText('2500');
  await app.screen.locator('ion-footer app-add-to-cart').getByRole('button').click();
  await expect(app.screen.locator('app-header-cart-button')).toContainText('80.00');
});
