import { openLists } from '../support/lists';
import { askShop } from '../support/shop';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

const COUNT = 200;
const SAMPLE_ENTRIES = 7;

test('shopping list', async ({ app, page }) => {
  await openLists(app, '/tabs/more');
  const entries = Array.from({ length: COUNT - SAMPLE_ENTRIES }, (_, index) =>
    index % 2 ? { name: `Eintrag ${index}`, quantity: 1 } : { productId: String(1002 + (index % 19)), quantity: 1 },
  );
  await askShop(app, 'POST', '/lists/shoppinglist/add-entries', { entries });
  await app.dispatch({ type: '[Shoppinglist] synchronize', enableActionCaching: { enableActionCaching: false } });
  await expect.poll(() => app.state('shopping_list')).toMatchObject({ productCount: COUNT });
  await slowDown(page);

  const opening = await timeFromTap(app.tab('Listen'), 'app-shopping-list-tile');
  report(`Shopping list: the first of ${COUNT} entries show`, opening, 1000);

  await app.expectPage('/tabs/lists');
  const first = app.screen.getByRole('checkbox').first();
  await expect(first).not.toBeChecked();
  report('Shopping list: a tick shows', await timeFromTap(first, 'app-tick-box.checked'), 200);
});
