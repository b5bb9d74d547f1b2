import type { Dc, DcListResponse } from '@app/coupons/coupons.model';
import type { Page } from '@playwright/test';
import { REST } from './app';

export const COUPONS = '/tabs/home/digital-coupons';

/** Rewrites the shop's coupon list on its way to the app. */
export const changeCouponList = (page: Page, change: (dcs: Dc[]) => Dc[]) =>
  page.route(`**${REST}/dc?*`, async (route) => {
    const list = (await (await route.fetch()).json()) as DcListResponse;
    await route.fulfill({ json: { ...list, dc: change(list.dc ?? []) } });
  });
