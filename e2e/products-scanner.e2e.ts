import { CARDS } from './support/cards';
import { button, expectNoModal } from './support/controls';
import { allowCamera, FakeCamera, scan } from './support/fake-camera';
import { expect, provoke, test } from './support/test';

test.beforeEach(({ page }) => allowCamera(page));

test('says "not found", scans again, and opens a product without asking for it twice', async ({ app, page }) => {
  provoke(page, /^404 GET .*\/product-by-barcode/);
  await FakeCamera.install(page, { missing: true });
  await app.open('/tabs/products');
  await button(app.screen, 'Produkt scannen').click();
  await scan(page, '2900000000001');
  await expect(app.toast).toContainText('Dieses Produkt haben wir nicht gefunden.');
  await scan(page, '2900000001237');
  await app.expectPage('/product/details/123');
  await expectNoModal(page);
  expect(app.restCalls.findLast((call) => call.url().includes('by-barcode'))?.url()).toContain('barcodeType=EAN13');
  const handedOver = { productDetailPayload: { product: { code: '123' }, reloadFromApi: false } };
  expect(await page.evaluate(() => history.state as unknown)).toMatchObject({ data: handedOver });
  expect(app.restPaths).not.toContain('/products/123');
});

test('follows the app’s own QR codes, but none that would sign somebody in', async ({ app, page }) => {
  const camera = await FakeCamera.install(page);
  await app.open('/scanner/products');
  await camera.show(['QRCode', `${app.origin}/apps/vemo-app/zvid-login/success?code=forged`]);
  await expect(app.toast).toContainText('Mit diesem QR-Code kann die App nichts anfangen.');
  await camera.show(['QRCode', `${app.origin}/apps/vemo-app/cards/zelvo`]);
  await app.expectPage(CARDS);
  expect(await camera.tracks()).not.toContain('live');
});

test('scans on after a product has gone onto the shopping list', async ({ app, page }) => {
  await FakeCamera.install(page, { missing: true });
  await app.open();
  await app.skipTutorials();
  await app.signIn();
  await app.tab('Listen').click();
  await button(page, 'Produkt hinzufügen').click();
  await button(page.locator('ion-modal'), 'Produkt scannen').click();
  for (const count of [1, 2]) {
    await scan(page, '2900000001237');
    await expect.poll(() => app.actions('[Scanner] handle scanned product')).toHaveLength(count);
  }
  await expect(page.locator('products-scanner')).toBeVisible();
});
