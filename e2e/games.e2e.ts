import type { Page } from '@playwright/test';
import { type App, REST } from './support/app';
import { button, expectNoModal } from './support/controls';
import { CUSTOMERS, openAsMara, submitLogin } from './support/login';
import { expect, test } from './support/test';

const GAME = '/tabs/more/games/game-detail/FRUIT';

const link = (app: App, name: string) => app.webPage.getByRole('link', { name });
const result = (page: Page) => page.locator('ion-modal');
const plays = (app: App) =>
  app.restCalls.filter((call) => call.url().includes('/games/play')).map((call) => call.postDataJSON() as unknown);

async function pickSweetFruit(app: App) {
  await button(app.screen, 'Jetzt spielen').click();
  await link(app, 'Erdbeere').click();
  await link(app, 'Los öffnen').click();
}

test('a campaign link leads a guest through the login and the game to the coupon', async ({ app, page }) => {
  const campaign = 'ccmp=a&utm_source=b&utm_medium=c&utm_campaign=d';
  await app.open(`/apps/vemo-app/gewinnspiel/FRUIT?${campaign}&other=e`);
  await button(app.screen, 'Anmelden und mitspielen').click();
  await button(page, 'Mit Zelvo-ID anmelden').click();
  await submitLogin(app.webPage, CUSTOMERS.zelvoId);
  await expectNoModal(page);
  await pickSweetFruit(app);

  await expect(result(page)).toContainText('Du hast gewonnen!');
  await expect(app.inAppBrowser).toBeHidden();
  const opened = (await app.phoneCalls<{ url: string }>('BrowserPro', 'loadUrl')).at(-1)?.url;
  expect(opened).toContain(`/games/FRUIT/to-win?${campaign}`);
  expect(opened).not.toContain('other');
  expect(plays(app)).toMatchObject([{ code: 'FRUIT', success: true }]);
  await app.expectAccessible();

  await result(page)
    .getByRole('button', { name: /^Bon über/ })
    .click();
  await app.expectPage('/tabs/more/digital-coupons/details/PRIZE-SHOP-1');
  await expect(app.screen.getByRole('heading', { level: 1 })).toContainText('CHF 5.–');
  await button(app.screen, 'Zurück').click();
  await expect(app.screen).toContainText(/Nächste Chance in 24\sh/);
  await expect(button(app.screen, 'Du hast schon gespielt')).toBeDisabled();

  await app.sessionStored();
  await app.open('/apps/vemo-app/gewinnspiel/HARVEST');
  await button(app.screen, 'Alle anzeigen').click();
  await app.expectPage('/tabs/more/games/game-reward-list');
  await expect(app.screen.getByRole('article')).toHaveText([/Picknickkorb/]);
  await button(app.screen, 'Picknickkorb').click();
  await app.expectPage('/tabs/more/games/game-text-reward/HARVEST-2');
  await expect(app.screen).toContainText('Kundendienst');

  await app.dispatch({ type: '[Auth] logout' });
  await app.expectPage('/tabs/more');
  await page.goBack();
  await expect(app.screen).toContainText('Diesen Gewinn finden wir nicht');
});

test('a cancelled game costs nothing, a lost one is reported, and one for fun only closes', async ({ app }) => {
  await openAsMara(app, GAME);
  await app.screen.getByRole('switch').click();
  const attributes = () => app.phoneCalls('MarketingCloud', 'setAttribute');
  await expect.poll(attributes).toContainEqual({ name: 'ErinnerungGewinnspiel', value: 'ja' });
  await button(app.screen, 'Früchteglück').click();
  await link(app, 'Abbrechen').click();
  await expect(app.inAppBrowser).toBeHidden();

  await button(app.screen, 'Jetzt spielen').click();
  await link(app, 'Zitrone').click();
  await expect.poll(() => plays(app)).toHaveLength(1);
  await link(app, 'Schliessen').click();

  await button(app.screen, 'Ohne Gewinnchance spielen').click();
  await link(app, 'Birne').click();
  await link(app, 'Schliessen').click();
  await expect(app.inAppBrowser).toBeHidden();
  expect(plays(app)).toMatchObject([{ success: false }]);
});

test('a failed play closes the result, and coupons that never come do not hold it up', async ({ app, page }) => {
  await openAsMara(app, GAME);
  const broken = { status: 500, json: { errorType: 'ServerError', message: 'Broken' } };
  await page.route(`**${REST}/games/play?*`, (route) => route.fulfill(broken), { times: 1 });
  await page.route(`**${REST}/dc?*`, () => undefined);

  await pickSweetFruit(app);
  await expect(page.locator('ion-toast', { hasText: 'Dein Ergebnis konnte nicht geladen werden' })).toBeVisible();
  await expectNoModal(page);

  await pickSweetFruit(app);
  await expect(result(page)).toContainText('Du hast gewonnen!');
  await button(result(page), 'Schliessen').click();
  await expectNoModal(page);
  await expect.poll(() => app.state('navigation')).toMatchObject({ androidHardwareBackButtonDisabled: false });
});
