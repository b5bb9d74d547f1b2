import type { Page } from '@playwright/test';
import type { App } from './support/app';
import { cartInShop } from './support/cart';
import { expectNoModal } from './support/controls';
import { changedByScroll, moveFinger } from './support/gestures';
import { CUSTOMERS, openLogin, submitLogin } from './support/login';
import { type Control, controlsInReach, randomNumbers } from './support/random-taps';
import { expect, provoke, test } from './support/test';

/** Other seeds find other faults: `SEED=7 STEPS=1000 npx playwright test random-walk`. */
const SEED = Number(process.env['SEED'] ?? 1);
const STEPS = Number(process.env['STEPS'] ?? 300);

/**
 * They would end the walk, are not the app's own, make the browser ask which program should call, or change the language,
 * and the way out at the end is known in German only.
 */
const LEFT_ALONE = /^(Abmelden|Phone controls|App zurücksetzen|Debug|\+41|Français|Italiano|English)/;
const TYPED = ['milch', 'Brot & Käse', '<b>5%', '3', '8005', ''];

/** For the message of a failure. */
const lastOf = (steps: string[]) => `After these steps:\n${steps.slice(-15).join('\n')}`;

const isInApp = (app: App, page: Page) => page.url().startsWith(app.origin) && !/\/(de|fr|it|en)\//.test(page.url());

async function signInWithFilledCart(app: App, page: Page): Promise<void> {
  const cart = await cartInShop(app);
  await cart.put({ 123: 2, 1611: 1, 2009: 3 });
  await openLogin(page, 'Vemo-Login');
  await submitLogin(page, CUSTOMERS.shop);
  await expect(app.toast).toContainText('angemeldet');
  await expectNoModal(page);
}

/** The app's own files lie on the phone. */
async function setNetwork(page: Page, isConnected: boolean): Promise<void> {
  await page.unroute('**/rest/**');
  if (!isConnected) await page.route('**/rest/**', (route) => route.abort());
  await page.evaluate((on) => (window as Partial<Window>).phone?.setConnected(on), isConnected);
}

/** The browser's own way back. What was open before the app is no place to go to. */
async function goBackInApp(page: Page): Promise<string> {
  const hasEarlierPage = await page.evaluate(
    () => (window as { navigation?: { currentEntry: { index: number } } }).navigation?.currentEntry.index,
  );
  if (hasEarlierPage) await page.goBack();
  return 'browser’s back';
}

/** Until the pages have stopped moving, or a moment has passed. */
const settle = (page: Page) =>
  page
    .evaluate(async () => {
      const isMoving = () => !!document.querySelector('.ion-page-invisible, .ion-page-animating');
      const start = performance.now();
      do await new Promise((resolve) => setTimeout(resolve, 100));
      while (isMoving() && performance.now() - start < 2000);
    })
    // The page has been left meanwhile.
    .catch(() => page.waitForLoadState());

/** A tap before has led out of the app. */
function leftPage(failure: Error): string {
  if (!failure.message.includes('context was destroyed')) throw failure;
  return 'a page that was just being left';
}

/** From wherever the walk has ended, a few taps on what closes a page or a dialog lead to the tabs. */
async function expectWayOut(app: App, page: Page): Promise<void> {
  const closing = page
    .getByRole('button', {
      name: /^(Zurück|Schliessen|Abbrechen|Nein|OK|Close|Anwenden|Fertig|Don’t allow|Nope,.*|Start Vemo again)$/,
      disabled: false,
    })
    .or(page.locator('.alert-button-role-cancel'));
  await expect(async () => {
    const isTabInReach = (await controlsInReach(page)).some(({ name }) => name === 'Mehr');
    if (!isTabInReach) await closing.filter({ visible: true }).last().click({ timeout: 1000 });
    expect(isTabInReach).toBe(true);
    // The page that the last tap led to may only now open its introduction.
    await app.tab('Mehr').click({ timeout: 1000 });
  }).toPass({ timeout: 30_000 });
  for (const [tab, path] of Object.entries({ Mehr: '/tabs/more', Start: '/tabs/home' })) {
    await app.tab(tab).click();
    await expect(page).toHaveURL(new RegExp(`^${app.origin}${path}`));
  }
  await expect(page.locator('ion-modal, ion-alert, ion-popover, ion-action-sheet')).toHaveCount(0);
  await expect(page.locator('ion-loading, ion-spinner:visible')).toHaveCount(0);
  await expect(app.screen.getByRole('heading').first()).toBeVisible();
}

for (const platform of ['ios', 'android', 'web']) {
  test(`${STEPS} random taps on ${platform} end without an error and on a usable page`, async ({
    app,
    errors,
    page,
  }) => {
    test.setTimeout(STEPS * 2000);
    // Random taps ask for what the shop has to refuse, such as a full slot.
    provoke(page, /^4\d\d /);
    const random = randomNumbers(SEED);
    const oneOf = <T>(choices: T[]) => choices[Math.floor(random() * choices.length)] as T;
    const steps: string[] = [];
    page.context().on('page', (opened) => opened !== page && void opened.close());
    await page.addInitScript(() => {
      // The browser's own page for an address that cannot be reached has no storage.
      if (origin !== 'null') localStorage.setItem('phone.biometrics', '"none"');
    });
    await app.open(`/?platform=${platform}`);
    await signInWithFilledCart(app, page);

    const tap = async ({ name, x, y, isField }: Control) => {
      await page.mouse.click(x, y);
      if (!isField) return name;
      const text = oneOf(TYPED);
      await page.keyboard.press('ControlOrMeta+A');
      await page.keyboard.type(text);
      if (random() < 0.7) await page.keyboard.press('Enter');
      return `${name}: "${text}"`;
    };
    const scroll = async ({ name, x, y }: Control) => {
      const changed = await changedByScroll(page, [x, y], oneOf([-300, 300]));
      expect(changed, `Changed by scrolling. ${lastOf(steps)}`).toEqual([]);
      return `scroll from ${name}`;
    };
    const swipe = async ({ name, x, y }: Control) => {
      await moveFinger(page, [x, y], [oneOf([-200, 200]), 0]);
      return `swipe across ${name}`;
    };
    const step = async () => {
      const chance = random();
      if (chance < 0.05) return goBackInApp(page);
      if (chance < 0.08) {
        const isConnected = random() < 0.5;
        await setNetwork(page, isConnected);
        return isConnected ? 'network on' : 'network off';
      }
      const controls = (await controlsInReach(page)).filter(({ name }) => !LEFT_ALONE.test(name));
      if (!controls.length) return 'nothing to tap';
      const touch = chance < 0.16 ? scroll : chance < 0.2 ? swipe : tap;
      return touch(oneOf(controls));
    };

    for (let count = 0; count < STEPS; count++) {
      const path = new URL(page.url()).pathname;
      steps.push(`${path}: ${await step().catch(leftPage)}`);
      await settle(page);
      if (!isInApp(app, page)) await page.goto('/');
      expect(errors, lastOf(steps)).toEqual([]);
    }
    await setNetwork(page, true);
    await expectWayOut(app, page);
    expect(errors, lastOf(steps)).toEqual([]);
  });
}
