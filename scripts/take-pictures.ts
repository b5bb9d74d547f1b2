// Takes the picture of the README from the running app: four screens of the first sample customer, side by side.
import { join } from 'node:path';
import { type Browser, chromium } from '@playwright/test';
import { App } from '../e2e/support/app';
import { signInWithCart } from '../e2e/support/cart';
import { createShop } from '../shop/shop';
import { build, DIST } from './lib/build';
import { ensureChromium, LEAN_BROWSER } from './lib/chromium';
import { ROOT } from './lib/files';
import { listen } from './lib/serve';

const SCREENS = ['/tabs/home', '/tabs/products/category/m_0101', '/shopping-cart', '/tabs/home/digital-coupons'];
/**
 * In CSS pixels. With the scale factor of 2 in photograph, each screenshot has 780 × 1688 real
 * pixels.
 */
const SIZE = { width: 390, height: 844 };
const GAP = 20;

/** Strawberries, cheese and wine. */
const CART = { 123: 2, 1003: 1, 1012: 3, 2012: 4 };

/**
 * One page serves all screens, so the login and the cart carry over from one to the next. The
 * result holds base64 PNGs in the order of SCREENS.
 */
async function photograph(browser: Browser, address: string): Promise<string[]> {
  const page = await browser.newPage({ baseURL: address, viewport: SIZE, locale: 'de-CH', deviceScaleFactor: 2 });
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const app = new App(page, address);
  await app.open();
  await app.skipTutorials();
  await signInWithCart(app, CART);
  // A toast that is still up would be in the first picture.
  await app.toast.waitFor({ state: 'detached' });
  const pictures: string[] = [];
  for (const url of SCREENS) {
    await app.dispatch({ type: '[App] open url', url });
    await app.expectPage(url);
    // The right page may be up while its data and images are still loading, so the screenshot
    // waits until the network is quiet.
    await page.waitForLoadState('networkidle');
    pictures.push((await page.screenshot()).toString('base64'));
  }
  await page.close();
  return pictures;
}

/** Rounded like the phone that they were taken on. */
async function putSideBySide(browser: Browser, pictures: string[], path: string): Promise<void> {
  // Each picture brings one gap, and the last gap is taken off again: four pictures give 4 × (390
  // + 20) − 20 = 1620.
  const width = pictures.length * (SIZE.width + GAP) - GAP;
  const page = await browser.newPage({ viewport: { width, height: SIZE.height } });
  const images = pictures.map((picture) => `<img src="data:image/png;base64,${picture}" width="${SIZE.width}">`);
  await page.setContent(`
    <style>body { display: flex; gap: ${GAP}px; margin: 0 } img { border-radius: 44px }</style>
    ${images.join('')}`);
  // Without the white default background, the gaps and the rounded corners stay transparent in the
  // PNG.
  await page.screenshot({ path, omitBackground: true });
}

const executablePath = ensureChromium();
await build();
const shop = await createShop({ distDir: DIST });
const browser = await chromium.launch({ executablePath, args: LEAN_BROWSER });
/**
 * Port 0 leaves the choice of a free port to the system, so the address has to come from listen.
 */
const pictures = await photograph(browser, await listen(shop, 0));
await putSideBySide(browser, pictures, join(ROOT, 'docs/vemo.png'));
// putSideBySide leaves its page open; closing the browser ends it as well.
await Promise.all([browser.close(), shop.close()]);
