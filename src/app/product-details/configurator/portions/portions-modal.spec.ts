import { refuse } from '@app/cart/cart.testing';
import { ShopInShopType } from '@app/product/product.model';
import { BeefcornerIndividualThicknessPage } from '../beefcorner/individual-thickness.component';
import { BeefcornerIndividualWeightPage } from '../beefcorner/individual-weight.component';
import { CheesecornerIndividualWeightPage } from '../cheesecorner/individual-weight.component';
import { beef, pass, startCounter, steak } from '../configurator.testing';

it('sends what still waits in the steppers before it closes, each value on top of the last answer', async () => {
  const app = await startCounter();
  const modal = (await app.open(steak(beef([200, 200])))).openModal(BeefcornerIndividualWeightPage);
  await modal.plus(0);
  await modal.plus(1, 2);
  await modal.tapHeader('end');

  expect(await app.answer('/individual-weight', beef([250, 200]))).toMatchObject({
    newWeightPerQuantity: ['250', 200],
  });
  expect(modal.closeModal).not.toHaveBeenCalled();
  expect(await app.answer('/individual-weight', beef([250, 300]))).toMatchObject({
    newWeightPerQuantity: [250, '300'],
  });
  expect(modal.closeModal).toHaveBeenCalled();
});

it('stays open with the stored value when the server refuses', async () => {
  const app = await startCounter();
  const modal = (await app.open(steak(beef([200, 200])))).openModal(BeefcornerIndividualThicknessPage);
  await modal.plus(1);
  await modal.tapHeader('end');
  refuse(app.request('/individual-thickness'));
  await pass();
  expect(modal.shown()).toEqual(['20mm', '20mm']);
  expect(modal.closeModal).not.toHaveBeenCalled();
});

it('reads the cart after its last change, however it is closed', async () => {
  const app = await startCounter({});
  const modal = (await app.open(steak(beef([200, 200])))).openModal(BeefcornerIndividualWeightPage);
  await modal.plus(0);
  modal.destroy();
  await pass();
  expect(app.requests('/cart')).toEqual([]);
  await app.answer('/individual-weight', beef([250, 200]));
  expect(app.requests('/cart')).toHaveLength(1);
});

it('resets each present portion to what the page started with', async () => {
  const app = await startCounter();
  const page = await app.open(steak(beef([200])));
  await page.plus(0, 2);
  await pass(1000);
  await app.answer('/quantity/3', beef([200, 300, 200], 40));

  const modal = page.openModal(BeefcornerIndividualWeightPage);
  await modal.tapHeader('start');
  await app.answerDialog(true);
  expect(await app.answer('/individual-weight', beef([200, 200, 200]))).toMatchObject({
    config: { quantity: 3, averageThickness: 40 },
    newWeightPerQuantity: [200, 200, 200],
  });
  expect(modal.closeModal).toHaveBeenCalled();
});

it('resets to what was found first, also when the page was left after a change', async () => {
  const app = await startCounter();
  const page = await app.open(steak(beef([200, 200])));
  await page.openModal(BeefcornerIndividualWeightPage).plus(0);
  await pass(1000);
  await app.answer('/individual-weight', beef([250, 200]));

  const reopened = await app.open(steak(beef([250, 200])));
  await app.answer('/products/s', steak(beef([250, 200])));
  await reopened.openModal(BeefcornerIndividualWeightPage).tapHeader('start');
  await app.answerDialog(true);
  expect(app.request('/individual-weight').request.body).toMatchObject({ newWeightPerQuantity: [200, 200] });
});

it.each([
  [[150, 250], true, [[250, 250]]],
  [[150, 250], false, []],
  [[250, 250], true, []],
])('resets cheese of %j, confirmed: %s, by sending %j', async (weights, isAccepted, sent) => {
  const app = await startCounter();
  const cheeseCornerData = { ...beef(weights), recommendedWeight: 250 };
  const page = await app.open({ code: 'c', shopInShopType: ShopInShopType.CHEESECORNER, cheeseCornerData });
  await page.openModal(CheesecornerIndividualWeightPage).tapHeader('start');
  await app.answerDialog(isAccepted);

  const bodies = app.requests('/cheesecorner/individual-weight').map(({ request }) => request.body as object);
  expect(bodies).toMatchObject(sent.map((newWeightPerQuantity) => ({ newWeightPerQuantity })));
});
