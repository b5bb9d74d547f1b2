import { REST } from '../support/app';
import { openCardsOf } from '../support/cards';
import { test } from '../support/test';
import { report, slowDown } from './measure';

test('cards', async ({ app, page }) => {
  await openCardsOf(app);
  await page.evaluate(() => window.phone.setConnected(false));
  await page.route(`**${REST}/**`, () => undefined);
  await slowDown(page);

  await page.goto('/apps/vemo-app/widget/cards', { waitUntil: 'commit' });
  const shown = await page.waitForFunction(() => {
    const code = document.querySelector<HTMLImageElement>('app-zelvo img.code');
    const isCovered = document.querySelector('vemo-phone')?.shadowRoot?.querySelector('.splash');
    return code?.complete && code.checkVisibility({ opacityProperty: true }) && !isCovered && performance.now();
  });
  report('Cards: offline, from the widget’s link to the loyalty code', Number(await shown.jsonValue()), 2500);
});
