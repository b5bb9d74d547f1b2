import type { Dc, DcListResponse } from '@app/coupons/coupons.model';
import { expect, type Locator, type Page } from '@playwright/test';
import { type App, REST } from './app';
import { nextFrame } from './catalogue';
import { button, CUSTOMERS, submitLogin } from './login';

export const COUPONS = '/tabs/home/digital-coupons';

export async function signInWithZelvoId(app: App, customer: readonly [string, string] = CUSTOMERS.zelvoId) {
  await app.dispatch({ type: '[Auth] zv-id login', zvidLoginOptions: { zvidLoginType: 'LOGINWITHZVID' } });
  await submitLogin(app.webPage, customer);
  await app.sessionStored();
  await expect(app.inAppBrowser).toBeHidden();
}

export async function goTo(app: App, url: string): Promise<void> {
  await app.dispatch({ type: '[App] open url', url });
  await app.expectPage(url);
}

/** Slides a coupon or a stamp pass aside, and taps one of the options behind it. */
export async function swipeAndTap(tile: Locator, option: string): Promise<void> {
  const row = tile.locator('xpath=ancestor::ion-item-sliding');
  // The options are built once the browser is idle.
  await expect(row.locator('ion-item-option', { hasText: option })).toBeAttached();
  await tile.hover({ position: { x: 300, y: 20 } });
  const { x = 0, y = 0 } = (await tile.boundingBox()) ?? {};
  const { mouse } = tile.page();
  await mouse.down();
  await mouse.move(x + 250, y + 20, { steps: 4 });
  await nextFrame(tile.page());
  await mouse.move(x + 120, y + 20);
  await nextFrame(tile.page());
  await mouse.up();
  await button(row, option).click();
}

/** Rewrites the shop's coupon list on its way to the app. */
export const changeCouponList = (page: Page, change: (dcs: Dc[]) => Dc[]) =>
  page.route(`**${REST}/dc?*`, async (route) => {
    const list = (await (await route.fetch()).json()) as DcListResponse;
    await route.fulfill({ json: { ...list, dc: change(list.dc ?? []) } });
  });
