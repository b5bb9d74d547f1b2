import { spawnSync } from 'node:child_process';
import { setTimeout } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Response } from '@playwright/test';
import { SLOWDOWN, slowDown } from '../e2e/bench/measure';
import { createShop } from '../shop/shop';
import { build, DIST } from './lib/build';
import { ensureChromium } from './lib/chromium';
import { listen } from './lib/serve';

const RUNS = 5;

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

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** A first start on a new phone: nothing cached, nothing stored. */
async function measure(browser: Browser, address: string) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'de-CH' });
  await setTimeout(SETTLING_MS);
  const devtools = await page.context().newCDPSession(page);
  await slowDown(page);
  const responses = new Map<string, Response>();
  page.on('response', (response) => responses.set(response.url(), response));
  await page.addInitScript(WATCH_FOR_FIRST_SCREEN);
  await page.goto(address, { waitUntil: 'commit' });

  const firstScreen = await page.evaluate<number>('window.firstScreen');
  const loaded = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).map(
      ({ name, startTime, encodedBodySize }) => ({ name, startTime, encodedBodySize }),
    ),
  );
  const scripts = loaded.filter(({ name, startTime }) => /(?<!phone)\.js$/.test(name) && startTime < firstScreen);
  const bodies = await Promise.all(scripts.map(async ({ name }) => (await responses.get(name)?.body()) ?? ''));

  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  await page.close();
  return {
    firstScreen,
    brotli: sum(scripts.map(({ encodedBodySize }) => encodedBodySize)),
    gzip: sum(bodies.map((body) => gzipSync(body).length)),
    memory: usedSize,
  };
}

const executablePath = ensureChromium();
await build();
const shop = await createShop({ distDir: DIST });
const address = await listen(shop, 0);
const browser = await chromium.launch({ executablePath });
const runs: Awaited<ReturnType<typeof measure>>[] = [];
while (runs.length < RUNS) runs.push(await measure(browser, address));
await Promise.all([browser.close(), shop.close()]);

const middle = (figure: keyof (typeof runs)[number], unit: number, digits = 0) =>
  ((runs.map((run) => run[figure]).sort((a, b) => a - b)[Math.floor(RUNS / 2)] ?? NaN) / unit).toFixed(digits);

console.log(`Production build, first start, processor slowed down ${SLOWDOWN} times, middle of ${RUNS} runs

  start-up script       ${middle('brotli', 1e3)} kB as served (${middle('gzip', 1e3)} kB with gzip)
  first usable screen   ${middle('firstScreen', 1)} ms (${runs.map(({ firstScreen }) => firstScreen.toFixed()).join(', ')})
  script memory         ${middle('memory', 1e6, 1)} MB`);

console.log('\nThe rooms, on the same slow processor\n');
const rooms = 'playwright test --config e2e/bench --pass-with-no-tests --reporter dot';
process.exitCode = spawnSync(rooms, { shell: true, stdio: 'inherit' }).status ?? 1;
