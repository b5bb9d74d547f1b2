import { test as base, expect } from '@playwright/test';
import { DIST } from '../../scripts/lib/build';
import { listen } from '../../scripts/lib/serve';
import { createShop } from '../../shop/shop';
import { App } from './app';

/** The browser's own note on a request that failed, which tests bring about on purpose. */
const FAILED_REQUEST = /^Failed to load resource/;

/** Every test gets the app on a fresh phone with a shop of its own, and fails when anything is written to the console as an error. */
export const test = base.extend<{ app: App; distDir: string; shopAddress: string }>({
  distDir: [DIST, { option: true }],
  shopAddress: async ({ distDir }, use) => {
    const shop = await createShop({ distDir });
    await use(await listen(shop, 0));
    await shop.close();
  },
  baseURL: ({ shopAddress }, use) => use(shopAddress),
  app: async ({ page, shopAddress }, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
    page.on('console', (message) => {
      if (message.type() === 'error' && !FAILED_REQUEST.test(message.text())) errors.push(message.text());
    });
    page.on('response', (response) => {
      if (response.status() === 404 && !response.url().includes('/rest/')) errors.push(`Missing: ${response.url()}`);
    });
    await use(new App(page, shopAddress));
    expect(errors).toEqual([]);
  },
});

export { expect };
