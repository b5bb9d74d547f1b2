import { entriesOf } from '@app/lists/lists.model';
import type { ShoppingListAnswer } from '@app/lists/shopping-list/shopping-list.model';
import { expect, type Locator, type Page } from '@playwright/test';
import { type App, REST } from './app';

/** An entry's page, whose address the phone makes up by itself. */
export const ENTRY_PAGE = /\/tabs\/lists\/shopping-list-product-details\/[\w-]{36}$/;

/** Signs the first sample customer in and opens a page of the lists. */
export async function openLists(app: App, path = '/tabs/lists'): Promise<void> {
  await app.open();
  await app.skipTutorials();
  await app.signIn();
  await app.dispatch({ type: '[App] open url', url: path });
  await app.expectPage(path.replace(/\?.*/, ''));
}

/** Calls the shop as the signed-in customer's other device would. */
export async function askShop<Reply>(app: App, method: string, path: string, body?: object): Promise<Reply> {
  const { oAuthToken } = await app.state<{ oAuthToken: { access_token: string } }>('auth');
  const { uuid } = await app.state<{ uuid: string }>('device');
  const reply = await fetch(app.origin + REST + path, {
    method,
    headers: {
      authorization: `Bearer ${oAuthToken.access_token}`,
      device_id: uuid,
      'content-type': 'application/json',
    },
    body: JSON.stringify(body),
  });
  expect(reply.status).toBe(200);
  return (await reply.json()) as Reply;
}

/** The shopping list as the server holds it, sorted: "2 Rispentomaten", and "✓ 2 Vollmilch" when ticked off. */
export async function listOnServer(app: App): Promise<string[]> {
  const { list } = await askShop<ShoppingListAnswer>(app, 'GET', '/lists/shoppinglist');
  return entriesOf(list)
    .map(({ checked, quantity, product, name }) => `${checked ? '✓ ' : ''}${quantity} ${product?.title ?? name}`)
    .sort();
}

export const setConnected = (page: Page, on: boolean) => page.evaluate((value) => window.phone.setConnected(value), on);

export async function swipeAndDelete(page: Page, row: Locator): Promise<void> {
  await row.hover({ position: { x: 200, y: 12 } });
  const { x = 0, y = 0 } = (await row.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(x + 90, y + 12, { steps: 4 });
  await page.mouse.up();
  await row.getByRole('button', { name: /löschen$/ }).click();
}
