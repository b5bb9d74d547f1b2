import { setTimeout } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import type { Browser, BrowserContext, Response } from '@playwright/test';
import { expect, test } from '../support/test';
import { memoryInUse, report, slowDown } from './measure';

/** A new window keeps the machine busy for a moment, which a phone's web view has behind it when an app starts. */
const SETTLING_MS = 1000;

/** The screen is usable once the home page's first quick link has been painted and the splash screen no longer covers it. */
const WATCH_FOR_FIRST_SCREEN = `
  const painted = new Promise((resolve) => {
    new PerformanceObserver((list) => resolve(list.getEntries()[0].renderTime)).observe({ type: 'element' });
    new MutationObserver(() => document.querySelector('app-home nav .label')?.setAttribute('elementtiming', 'link'))
      .observe(document, { childList: true, subtree: true });
  });
  const uncovered = async () => {
    const call = window.phone.log.find(({ plugin, name }) => plugin === 'SplashScreen' && name === 'hide');
    return call ? call.time - performance.timeOrigin : new Promise(requestAnimationFrame).then(uncovered);
  };
  window.firstScreen = painted.then(async (time) => Math.max(time, await uncovered()));`;

const newPhone = (browser: Browser) => browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'de-CH' });

async function start(phone: BrowserContext, address: string) {
  const page = await phone.newPage();
  await setTimeout(SETTLING_MS);
  await slowDown(page);
  const responses = new Map<string, Response>();
  page.on('response', (response) => responses.set(response.url(), response));
  await page.addInitScript(WATCH_FOR_FIRST_SCREEN);
  await page.goto(address, { waitUntil: 'commit' });
  const firstScreen = await page.evaluate<number>('window.firstScreen');
  return { page, responses, firstScreen };
}

test.describe('on a new phone, with a server that answers at once', () => {
  test.use({ restDelayMs: 0 });

  test('first start', async ({ browser, shopAddress }) => {
    const phone = await newPhone(browser);
    const { page, responses, firstScreen } = await start(phone, shopAddress);
    report('First start: first usable screen', firstScreen, 1100);

    const scripts = await page.evaluate((until) => {
      const loaded = performance.getEntriesByType('resource').filter(({ startTime }) => startTime < until);
      return loaded.map(({ name }) => name).filter((name) => /(?<!phone)\.js$/.test(name));
    }, firstScreen);
    const bodies = await Promise.all(scripts.map(async (name) => (await responses.get(name)?.body()) ?? ''));
    const size = bodies.reduce((total, body) => total + gzipSync(body).length, 0);
    report('First start: script with gzip', size / 1e3, 300, 'kB');
    report('First start: memory', (await memoryInUse(page)) / 1e6, 20, 'MB');
    await phone.close();
  });
});

/** What people do every day: they have used the app before, and are still signed in. */
test('second start', async ({ app, context, page, shopAddress }) => {
  await app.open();
  await app.signIn();
  await expect(page.locator('app-notification-banner-delivery')).not.toBeEmpty();
  await page.evaluate(() => window.phone.pause());
  await expect.poll(() => app.stored('STATE_offline')).toContain('cms-promotion-banners');
  await page.close();
  const { firstScreen } = await start(context, shopAddress);
  report('Second start of a customer: first usable screen', firstScreen, 1000);
});
