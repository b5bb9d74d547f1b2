import { render } from '@testing/render';
import * as Cart from './cart.actions';
import { CartSelectors } from './cart.selectors';
import { answerOf, type CartApp, change, entryOf, grant, type Quantities, refuse, startCart } from './cart.testing';
import { ProductTileCartComponent } from './entry/product-tile-cart.component';

let app: CartApp;
let onServer: Quantities;

beforeEach(async () => {
  onServer = { a1: 1, a2: 1, a3: 1, b1: 1, c1: 1 };
  app = await startCart(onServer);
  app.dispatch(new Cart.ToggleShoppingCartPage(true));
});

function askToDelete(code: string) {
  const categories = app.state().cart?.categories ?? [];
  const categoryIndex = categories.findIndex((category) => code.startsWith(category.code));
  const category = categories[categoryIndex] ?? { code: '', entries: [] };
  const entryIndex = category.entries.findIndex(({ uid }) => uid === code);
  app.dispatch(new Cart.DeleteProductWithUndo({ entry: entryOf(code), category, entryIndex, categoryIndex }));
  return app.request('/fast-delete');
}

function deleteRows(...codes: string[]) {
  for (const code of codes) {
    grant(askToDelete(code));
    delete onServer[code];
    app.request('/cart').flush(answerOf(onServer));
  }
}

it.each([
  [['a2', 'a1'], '(a1) (a2) a3 b1 c1'],
  [['a1', 'a2'], '(a1) (a2) a3 b1 c1'],
  [['a3', 'a1', 'c1'], '(a1) a2 (a3) b1 (c1)'],
  [['c1', 'b1', 'a2', 'a3', 'a1'], '(a1) (a2) (a3) (b1) (c1)'],
])('undo rows keep their places when %j are deleted', (codes, rows) => {
  deleteRows(...codes);
  expect(app.rows()?.join(' ')).toBe(rows);
});

it('shows no undo row beside a product that has come back another way', () => {
  deleteRows('a1', 'b1');
  app.dispatch(new Cart.GetCart({ keepDeletedEntries: true }));
  app.request('/cart').flush(answerOf({ a1: 4, ...onServer }));
  expect(app.rows()).toEqual(['a1', 'a2', 'a3', '(b1)', 'c1']);
});

it('keeps the other undo rows after a deletion that failed', () => {
  deleteRows('a1');
  refuse(askToDelete('a2'));
  app.request('/cart').flush(answerOf(onServer));
  expect(app.rows()).toEqual(['(a1)', 'a2', 'a3', 'b1', 'c1']);
});

it('keeps an undo row whose undo has failed', () => {
  deleteRows('a1');
  const entry = { ...entryOf('a1'), isDeleted: true };
  const place = { entryIndex: 0, entryCategory: { code: 'a', entries: [] }, entryCategoryIndex: 0 };
  render(ProductTileCartComponent, { entry, ...place })
    .all('app-undo-row button')[0]
    ?.click();
  refuse(app.request('/fast-add'));
  app.request('/cart').flush(answerOf(onServer));
  expect(app.rows()).toEqual(['(a1)', 'a2', 'a3', 'b1', 'c1']);
});

it('leaves undo rows out of what is saved as a list', () => {
  deleteRows('a2', 'b1');
  expect(app.store.selectSnapshot(CartSelectors.allProductsInCart).map(({ code }) => code)).toEqual(['a1', 'a3', 'c1']);
});

it('saves the quantity that was chosen last as a list, although the cart could not be fetched since', () => {
  app.dispatch(change('a1', 5));
  grant(app.request('/fast-update'));
  refuse(app.request('/cart'));
  const saved = app.store.selectSnapshot(CartSelectors.allProductsInCart);
  expect(saved.map(({ quantityInCart }) => quantityInCart)).toEqual([5, 1, 1, 1, 1]);
});

it('keeps the ticks of the edit mode when the cart is fetched under them', () => {
  app.dispatch(new Cart.ToggleEditMode(true), new Cart.SelectEntry('a2'), new Cart.SelectEntry('b1'));
  app.dispatch(new Cart.GetCart());
  app.request('/cart').flush(answerOf({ a1: 1, a2: 5, c1: 1 }));
  expect(app.store.selectSnapshot(CartSelectors.selectedProductsInCart).map(({ code }) => code)).toEqual(['a2']);
});

it('counts the ticks of the edit mode, which ends with the last entry', () => {
  app.dispatch(new Cart.ToggleEditMode(true), new Cart.SelectAllEntries());
  expect(app.store.selectSnapshot(CartSelectors.allEntriesSelected)).toBe(true);
  app.dispatch(new Cart.UnselectEntry('b1'));
  expect(app.store.selectSnapshot(CartSelectors.allEntriesSelected)).toBe(false);
  expect(app.store.selectSnapshot(CartSelectors.nbrOfSelectedEntries)).toBe(4);

  app.dispatch(new Cart.DeleteProductByEdit({ products: Object.keys(onServer) }));
  grant(app.request('/fast-delete'));
  app.request('/cart').flush(answerOf({}));
  expect(app.state().editCart).toBe(false);
  expect(app.isSpinning()).toBe(false);
});
