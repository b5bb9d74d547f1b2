import { button } from '../support/login';
import { openAsMara } from '../support/stamp-passes';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

test('stamp passes', async ({ app, page }) => {
  await openAsMara(app, '/tabs/home/dsp');
  await expect(button(app.screen, 'Mitmachen').first()).toBeVisible();
  await slowDown(page);

  const status = app.screen.getByRole('button', { name: /^Status/ });
  report('Stamp passes: a tap on the status tab shows the stamps', await timeFromTap(status, 'app-dsp-points'), 100);
});
