import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Response } from '@playwright/test';
import { createShop } from '../shop/shop';
import { build, DIST } from './lib/build';
import { ensureChromium } from './lib/chromium';
import { listen } from './lib/serve';

const RUNS = 5;
const SLOWDOWN = 4;

/** The screen is usable when the first page has been drawn and the splash screen no longer covers it. */
const WATCH_FOR_FIRST_SCREEN = `
  window.firstScreen = new Promise((resolve) => {
    const isUsable = () =>
      document.querySelector('app-home:not(.ion-page-invisible) h1') &&
      window.phone.log.some(({ plugin, name }) => plugin === 'SplashScreen' && name === 'hide');
    const look = () => requestAnimationFrame(isUsable() ? () => resolve(performance.now()) : look);
    look();
  });`;

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** A first start on a new phone: nothing cached, nothing stored. */
async function measure(browser: Browser, address: string) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'de-CH' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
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
  first usable screen   ${middle('firstScreen', 1)} ms
  script memory         ${middle('memory', 1e6, 1)} MB`);
