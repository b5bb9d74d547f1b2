import { ARTICLES } from '../../shop/catalogue/articles.data';
import { isOrderable } from '../../shop/catalogue/availability';
import { signInWithCart } from '../support/cart';
import { test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

test('a cart of 100 entries', async ({ app, page }) => {
  const plain = ARTICLES.filter(
    (article) => isOrderable(article) && !article.wine && !article.packSize && !article.stock,
  );
  await app.open();
  await signInWithCart(app, Object.fromEntries(plain.slice(0, 100).map(({ code }) => [code, 1])));
  await slowDown(page);

  const cartButton = app.screen.locator('app-header-cart-button button');
  report('cart of 100 entries: first rows', await timeFromTap(cartButton, 'app-product-tile-cart'), 1000);

  await app.expectPage('/shopping-cart');
  const plus = app.screen.getByRole('button', { name: 'Eins mehr' }).first();
  report('cart of 100 entries: tap on a stepper', await timeFromTap(plus, '.quantity[aria-label^="Menge 2"]'), 100);
});
