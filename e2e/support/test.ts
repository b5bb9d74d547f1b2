import { test as base, expect } from '@playwright/test';
import type { FastifyInstance } from 'fastify';
import { DIST } from '../../scripts/lib/build';
import { listen } from '../../scripts/lib/serve';
import { createShop } from '../../shop/shop';
import { App } from './app';

/**
 * The browser's own notes: on a failed request and a hostile text, which tests bring about on purpose, and on a size
 * that settles only in the next frame.
 */
const HARMLESS = /^(Failed to load resource|Executing inline event handler violates|Error: ResizeObserver loop)/;

/** Every test gets the app on a fresh phone with a shop of its own, and fails when anything is written to the console as an error. */
export const test = base.extend<{
  app: App;
  /** What was written to the console as an error so far. */
  errors: string[];
  distDir: string;
  hasCrisisNotice: boolean;
  shop: FastifyInstance;
  shopAddress: string;
}>({
  distDir: [DIST, { option: true }],
  hasCrisisNotice: [false, { option: true }],
  shop: async ({ distDir, hasCrisisNotice }, use) => {
    const shop = await createShop({ distDir });
    shop.store.hasCrisisNotice = hasCrisisNotice;
    await use(shop);
    await shop.close();
  },
  shopAddress: async ({ shop }, use) => use(await listen(shop, 0)),
  baseURL: ({ shopAddress }, use) => use(shopAddress),
  errors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on('pageerror', (error) => errors.push(String(error.stack ?? error)));
      page.on('console', (message) => {
        if (message.type() === 'error' && !HARMLESS.test(message.text())) errors.push(message.text());
      });
      page.on('response', (response) => {
        if (response.status() === 404 && !response.url().includes('/rest/')) errors.push(`Missing: ${response.url()}`);
      });
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
  app: ({ page, shopAddress }, use) => use(new App(page, shopAddress)),
});

export { expect };
