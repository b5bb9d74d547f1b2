import { test as base, expect, type Page } from '@playwright/test';
import type { FastifyInstance } from 'fastify';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { DIST } from '../../scripts/lib/build';
import { listen } from '../../scripts/lib/serve';
import { createShop } from '../../shop/shop';
import { App } from './app';

/**
 * The browser's own remarks: on every failed request, though what the shop refuses is counted by its answers; and on
 * sizes that settle one frame late.
 */
const HARMLESS = /^Failed to load resource|ResizeObserver loop completed/;

const provoked = new WeakMap<Page, RegExp[]>();

/** Names errors that a test brings about on purpose. */
export const provoke = (page: Page, ...expected: RegExp[]) =>
  void provoked.set(page, [...(provoked.get(page) ?? []), ...expected]);

/**
 * The note on inline script that the browser has blocked, also when markup with some is only read in order to be cleaned.
 * Browsers word it differently, but each quotes the policy.
 */
export const BLOCKED_SCRIPT = /script-src/;

/**
 * Every test gets the app on a fresh phone with a shop of its own. It fails when anything is written to the console as
 * an error or the shop refuses something, unless the test names it with `provoke`.
 */
export const test = base.extend<{
  app: App;
  /** What has gone wrong so far, but for what the test provokes: console errors, and refusals like "400 POST /rest/…". */
  errors: string[];
  distDir: string;
  hasCrisisNotice: boolean;
  restDelayMs: number;
  shop: FastifyInstance;
  shopAddress: string;
}>({
  distDir: [DIST, { option: true }],
  hasCrisisNotice: [false, { option: true }],
  restDelayMs: [0, { option: true }],
  shop: async ({ distDir, hasCrisisNotice, restDelayMs }, use) => {
    const isBuilt = existsSync(join(distDir, 'app/browser/index.html'));
    if (!isBuilt) throw new Error(`${distDir} holds no build. Run first: npm run build -- --with-gallery`);
    const shop = await createShop({ distDir, restDelayMs });
    shop.store.hasCrisisNotice = hasCrisisNotice;
    await use(shop);
    await shop.close();
  },
  shopAddress: async ({ shop }, use) => use(await listen(shop, 0)),
  baseURL: ({ shopAddress }, use) => use(shopAddress),
  errors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      const note = (error: string) => {
        if (!provoked.get(page)?.some((expected) => expected.test(error))) errors.push(error);
      };
      page.on('pageerror', (error) => note(String(error.stack ?? error)));
      page.on('console', (message) => {
        if (message.type() === 'error' && !HARMLESS.test(message.text())) note(message.text());
      });
      page.on('response', (response) => {
        // Answers that a test makes up do not carry this header.
        const isFromShop = 'current-server' in response.headers();
        if (response.status() < 400 || !isFromShop) return;
        note(`${response.status()} ${response.request().method()} ${new URL(response.url()).pathname}`);
      });
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
  app: ({ page, shopAddress }, use) => use(new App(page, shopAddress)),
});

export { expect };
