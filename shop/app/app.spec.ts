/*
 * Checks which answer each kind of path gets, how long it may be cached and what is put into the
 * page's head. Each test opens its own shop through openBuiltShop, which fills a temporary build
 * directory and returns a function that sends requests as a browser asking for HTML would.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { openShop } from '../testing';

const FILES = {
  'app/browser/index.html': '<html><head><script src="main-AB12CD34.js"></script></head><body></body></html>',
  'app/browser/main-AB12CD34.js': 'start();'.repeat(1000),
  'app/browser/assets/logo.svg': '<svg/>',
  'phone/phone.js': 'ring();',
  'private.txt': 'not for the web',
};

/** The shop starts before the build has written anything, as it may in development. */
async function openBuiltShop() {
  const distDir = mkdtempSync(join(tmpdir(), 'vemo-dist-'));
  // The head contains $& on purpose: as a replacement string, JavaScript's replace would expand it
  // to the matched text, so it has to reach the page unchanged.
  const { shop } = await openShop({ distDir, headHtml: '<meta name="$&">' });
  for (const [path, content] of Object.entries(FILES)) {
    mkdirSync(dirname(join(distDir, path)), { recursive: true });
    writeFileSync(join(distDir, path), content);
  }
  onTestFinished(() => rmSync(distDir, { recursive: true }));
  return (url: string, headers = {}) => shop.inject({ url, headers: { accept: 'text/html', ...headers } });
}

describe('serving the app', () => {
  it.each([
    '/',
    '/index.html',
    '/tabs/home',
    '/c/m_1011',
    '/assets/',
    '/apps/vemo-app/iab/https://vemo.example/a.html',
  ])('%s is the page, with settings and phone before the scripts', async (url) => {
    const { body, headers } = await (await openBuiltShop())(url, { host: 'shop:81' });
    // The order in the pattern is the point: settings, platform and extra head must all precede
    // the app's own script. The dot does not match a line break, so they also have to share a
    // line.
    expect(body).toMatch(/id="vemo-settings".*"http:\/\/[\da-f]{32}@shop:81\/1".*data-platform="ios".*"\$&".*main-/);
    expect(headers['cache-control']).toBe('no-store');
  });

  // The missing chunk has a hashed name, for which the route sets the year-long header before the
  // file is looked up. Its 404 must still say no-store, or a browser could keep the failure.
  it.each([
    ['/main-AB12CD34.js', 200, 'public, max-age=31536000, immutable'],
    ['/assets/logo.svg', 200, 'no-store'],
    ['/phone/phone.js', 200, 'no-store'],
    ['/chunk-AB12CD34.js', 404, 'no-store'],
    ['/..%2Fprivate.txt', 403, 'no-store'],
    ['/a%00.js', 400, 'no-store'],
    ['/rest/v1/old', 404, 'no-store'],
  ])('%s answers %i, cached as "%s"', async (url, status, caching) => {
    const reply = await (await openBuiltShop())(url);
    expect([reply.statusCode, reply.headers['cache-control']]).toEqual([status, caching]);
  });

  it('compresses scripts', async () => {
    const reply = await (await openBuiltShop())('/main-AB12CD34.js', { 'accept-encoding': 'gzip, br' });
    expect(reply.headers['content-encoding']).toBe('gzip');
  });

  it('remembers the platform until another is asked for', async () => {
    const get = await openBuiltShop();
    // Only the name and value of the cookie are sent back, behind another cookie, so the platform
    // must be found in second place too.
    const cookie = `other=1; ${String((await get('/?platform=android')).headers['set-cookie']).split(';')[0]}`;
    expect((await get('/tabs/home', { cookie })).body).toContain('data-platform="android"');
    // An unknown platform is ignored and the remembered one stays.
    expect((await get('/?platform="><b>', { cookie })).body).toContain('data-platform="android"');
    expect((await get('/?platform=web', { cookie })).body).not.toContain('phone.js');
  });

  it('says so while nothing is built', async () => {
    const { shop } = await openShop();
    // This request sends no Accept header; the root route does not look at it, unlike the
    // wildcard.
    expect((await shop.inject('/')).statusCode).toBe(503);
    expect((await shop.inject('/phone/phone.js')).statusCode).toBe(404);
  });
});
