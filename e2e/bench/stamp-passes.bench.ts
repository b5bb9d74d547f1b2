import { button } from '../support/controls';
import { openAsMara } from '../support/login';
import { expect, test } from '../support/test';
import { report, slowDown, timeFromTap } from './measure';

const CHOSEN_STATUS_TAB = 'app-dsp app-tab-swipe button:nth-child(2)[aria-current="true"]';

test('stamp passes', async ({ app, page }) => {
  await openAsMara(app, '/tabs/home/dsp');
  await expect(button(app.screen, 'Mitmachen').first()).toBeVisible();
  await slowDown(page);

  const status = app.screen.getByRole('button', { name: /^Status/ });
  report('Stamp passes: a tap on the status tab is answered', await timeFromTap(status, CHOSEN_STATUS_TAB), 100);
});
