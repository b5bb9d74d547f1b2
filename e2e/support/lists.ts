import { entriesOf } from '@app/lists/lists.model';
import type { ShoppingListAnswer } from '@app/lists/shopping-list/shopping-list.model';
import type { App } from './app';
import { askShop } from './shop';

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

/** The shopping list as the server holds it, sorted: "2 Rispentomaten", and "✓ 2 Vollmilch" when ticked off. */
export async function listOnServer(app: App): Promise<string[]> {
  const { list } = await askShop<ShoppingListAnswer>(app, 'GET', '/lists/shoppinglist');
  return entriesOf(list)
    .map(({ checked, quantity, product, name }) => `${checked ? '✓ ' : ''}${quantity} ${product?.title ?? name}`)
    .sort();
}
