import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { cartInShop } from './support/cart';
import { goTo, signInWithZelvoId } from './support/coupons';
import { button } from './support/login';
import { loseAnswers } from './support/network';
import { expect, test } from './support/test';

interface LostAnswer {
  change: string;
  /** Without it, the first customer of the shop. */
  customer?: 'zelvoId';
  /** On the server, before the customer signs in. */
  prepare?: (app: App) => Promise<void>;
  page: string;
  /** The request whose answer gets lost. */
  request: string | RegExp;
  act: (app: App, page: Page) => Promise<void>;
  /** The page shows what the server now holds, without another tap, visit or pull. */
  expectTruth: (app: App, page: Page) => Promise<void>;
}

const CHANGES: LostAnswer[] = [
  /* Cart */
  {
    change: 'a quantity in the cart',
    prepare: async (app) => (await cartInShop(app)).put({ 123: 2 }),
    page: '/tabs/products/category/m_0101',
    request: '**/cart/fast-*',
    act: (app) => button(app.screen.getByRole('group', { name: 'Erdbeeren', exact: true }), 'Eins mehr').click(),
    expectTruth: (app) =>
      expect(app.screen.getByRole('group', { name: 'Erdbeeren', exact: true }).locator('.quantity')).toHaveText('3'),
  },
  {
    change: 'a product deleted in the cart',
    prepare: async (app) => (await cartInShop(app)).put({ 123: 1, 1003: 4 }),
    page: '/shopping-cart',
    request: '**/cart/fast-*',
    act: (app) => button(app.screen.getByRole('group', { name: 'Erdbeeren', exact: true }), 'Eins weniger').click(),
    expectTruth: (app) => expect(app.screen.locator('app-undo-row')).toContainText('Erdbeeren'),
  },
  {
    change: 'an emptied cart',
    prepare: async (app) => (await cartInShop(app)).put({ 123: 1 }),
    page: '/shopping-cart',
    request: '**/cart/fast-*',
    act: async (app, page) => {
      await button(app.screen, 'Warenkorb leeren').click();
      await button(page, 'Ja').click();
    },
    expectTruth: (app) => expect(app.screen).toContainText('Dein Warenkorb ist noch leer.'),
  },
  {
    change: 'a delivery slot',
    prepare: async (app) => {
      const cart = await cartInShop(app);
      await cart.put({ 123: 1 });
      await cart.chooseDelivery();
    },
    page: '/shopping-cart/delivery-time/DELIVERY',
    request: '**/delivery-dates/set/*',
    act: (app) => app.screen.locator('ion-radio:not(.radio-checked)').last().click(),
    expectTruth: (app) => expect(app.screen.locator('ion-radio').last()).toHaveClass(/radio-checked/),
  },
  /* Lists */
  /* Orders */
  /* Cards */
  /* Coupons */
  /* Stamp passes and games */
  /* Products and stores */
  {
    change: 'the cut at a counter',
    page: '/product/configurator/1611/CHEESECORNER',
    request: '**/cheesecorner/**',
    act: (app) => app.screen.getByRole('radio', { name: 'Halber Laib' }).click(),
    expectTruth: (app) => expect(app.screen.locator('app-footercorner')).toContainText('CHF 80.00'),
  },
  {
    change: 'a review',
    page: '/product/details/1006',
    request: /\/reviews(\?|$)/,
    async act(app, page) {
      await button(app.screen, 'Bewertungen').click();
      await button(app.screen, 'Produkt bewerten').click();
      await page.locator('app-review-edit').getByRole('button', { pressed: false, name: /^4/ }).press('Space');
      await button(page.locator('app-review-edit'), 'Hinzufügen').click();
    },
    expectTruth: (_, page) => expect(page.getByText('Danke für deine Bewertung!')).toBeVisible(),
  },
];

for (const { change, customer, prepare, page: path, request, act, expectTruth } of CHANGES) {
  test(`after a lost answer, the phone shows what the server holds: ${change}`, async ({ app, page }) => {
    await app.open();
    await app.skipTutorials();
    await prepare?.(app);
    await (customer ? signInWithZelvoId(app) : app.signIn());
    await goTo(app, path);
    const answerLost = await loseAnswers(page, request);
    await act(app, page);
    await answerLost();
    await expectTruth(app, page);
  });
}
