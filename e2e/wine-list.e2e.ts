import { button, expectNoModal } from './support/controls';
import { signInWithZelvoId } from './support/login';
import { expect, test } from './support/test';

const NOTE = 'Kirschen und Tabak.\nZum Braten.';

test('a wine goes into the cellar and gets stars and a note, which are there after a restart', async ({
  app,
  page,
}) => {
  await app.open('/product/details/2012');
  await signInWithZelvoId(app);
  const overlay = page.locator('app-winelist-overlay');

  await button(app.screen, 'Mein Keller').click();
  await button(app.screen, 'Degustieren').click();
  await overlay.locator('app-rating-stars button').nth(3).click();
  await overlay.getByRole('textbox', { name: 'Deine persönliche Notiz' }).fill(NOTE);
  await expect(overlay).toContainText(`${NOTE.length} / 160`);
  await app.expectAccessible();
  const saved = page.waitForResponse(/winelist\/tasted/);
  await button(overlay, 'Speichern').click();
  await saved;
  await expectNoModal(page);

  await app.reload();
  await expect(button(app.screen, 'Mein Keller')).toHaveAttribute('aria-pressed', 'true');
  await button(app.screen, 'Degustiert').click();
  await expect(overlay.getByRole('button', { pressed: true })).toHaveCount(4);
  await expect(overlay.getByRole('textbox')).toHaveValue(NOTE);
});
