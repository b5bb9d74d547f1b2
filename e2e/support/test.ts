import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
import type { FastifyInstance } from 'fastify';
import { DIST } from '../../scripts/lib/build';
import { listen } from '../../scripts/lib/serve';
import { createShop } from '../../shop/shop';
import { App } from './app';

/**
 * What tests bring about on purpose: a request or a part of the app that cannot be fetched, a hostile text. And failures
 * that carry no more than a message, such as a refused load; the framework's own and mistakes in the code do not pass.
 */
const HARMLESS = new RegExp(
  [
    '^Failed to load resource',
    '^Executing inline (script|event handler) violates',
    '^Unhandled TypeError: Failed to fetch dynamically imported module',
    '^Unhandled Error: (NG0750|(?!NG0))',
  ].join('|'),
);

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
    const isBuilt = existsSync(join(distDir, 'app/browser/index.html'));
    if (!isBuilt) throw new Error(`${distDir} holds no build. Run first: npm run build -- --with-gallery`);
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
