import { expect, type FrameLocator, type Page } from '@playwright/test';
import { type App, goTo } from './app';
import { button } from './controls';

/** Sample customers of the local shop, by what is special about them. */
export const CUSTOMERS = {
  shop: ['anna@vemo.example', 'erdbeere'],
  oddPassword: ['luc+vin@vemo.example', 'pain+vin & sel=1'],
  zelvoId: ['mara@vemo.example', 'bergkäse'],
  linked: ['giulia@vemo.example', 'limone'],
  blocked: ['ben@vemo.example', 'pretzel'],
  newTerms: ['noah@vemo.example', 'zopf'],
  newZelvoTerms: ['elena@vemo.example', 'polenta'],
  newPrivacy: ['sara@vemo.example', 'birchermüesli'],
  wineClub: ['reto@vemo.example', 'merlot'],
} as const;

/** From the more tab, as a person would. */
export async function openLogin(page: Page, way: 'Vemo-Login' | 'Zelvo-ID'): Promise<void> {
  await page.getByRole('tab', { name: 'Mehr' }).click();
  await button(page, 'Anmelden').click();
  await button(page, `Mit ${way} anmelden`).click();
}

/** The app's own form, or the loyalty programme's. */
export async function submitLogin(within: Page | FrameLocator, [email, password]: readonly [string, string]) {
  await within.getByRole('textbox', { name: 'E-Mail' }).fill(email);
  const passwordField = within.locator('input[type="password"]');
  await passwordField.fill(password);
  await passwordField.press('Enter');
}

export async function signInWithZelvoId(app: App, customer: readonly [string, string] = CUSTOMERS.zelvoId) {
  await app.dispatch({ type: '[Auth] zv-id login', zvidLoginOptions: { zvidLoginType: 'LOGINWITHZVID' } });
  await submitLogin(app.webPage, customer);
  await app.sessionStored();
  await expect(app.inAppBrowser).toBeHidden();
}

/** Mara collects on several passes, has rewards of every kind and has played one of the games. */
export async function openAsMara(app: App, url: string): Promise<void> {
  await app.open();
  await app.skipTutorials();
  await signInWithZelvoId(app);
  await goTo(app, url);
}
