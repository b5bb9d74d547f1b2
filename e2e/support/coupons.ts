import type { Dc, DcListResponse } from '@app/coupons/coupons.model';
import { expect, type Page } from '@playwright/test';
import { type App, REST } from './app';
import { CUSTOMERS, submitLogin } from './login';

export const COUPONS = '/tabs/home/digital-coupons';

export async function signInWithZelvoId(app: App, customer: readonly [string, string] = CUSTOMERS.zelvoId) {
  await app.dispatch({ type: '[Auth] zv-id login', zvidLoginOptions: { zvidLoginType: 'LOGINWITHZVID' } });
  await submitLogin(app.webPage, customer);
  await expect.poll(() => app.stored('STATE_user')).toContain('"isLoggedIn":true');
  await expect(app.inAppBrowser).toBeHidden();
}

export async function goTo(app: App, url: string): Promise<void> {
  await app.dispatch({ type: '[App] open url', url });
  await app.expectPage(url);
}

/** Rewrites the shop's coupon list on its way to the app. */
export const changeCouponList = (page: Page, change: (dcs: Dc[]) => Dc[]) =>
  page.route(`**${REST}/dc?*`, async (route) => {
    const list = (await (await route.fetch()).json()) as DcListResponse;
    await route.fulfill({ json: { ...list, dc: change(list.dc ?? []) } });
  });
