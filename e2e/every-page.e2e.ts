import type { App } from './support/app';
import { signInWithCart } from './support/cart';
import { allowCamera } from './support/fake-camera';
import { inGroups, PAGES, PAGES_OF_CUSTOMERS } from './support/pages';
import { expect, test } from './support/test';
import { expectSound, isPhone, VISITS } from './support/visits';

/** Fruit, cheese and wine: reduced, plain and in several departments. */
const signInWithFullCart = (app: App) => signInWithCart(app, { 123: 2, 1003: 1, 1012: 3, 2012: 4 });

for (const { name, signedIn, ...options } of VISITS) {
  test.describe(name, () => {
    test.use({ ...options, contextOptions: { reducedMotion: 'reduce' } });

    for (const urls of inGroups(signedIn ? [...PAGES, ...PAGES_OF_CUSTOMERS] : PAGES)) {
      test(`the pages from ${urls[0]} on open with all their texts, for everybody to use`, async ({ app, page }) => {
        test.slow();
        await allowCamera(page);
        await app.open();
        await app.skipTutorials();
        if (signedIn) await signInWithFullCart(app);
        // Stored, they outlast the restarts below.
        await expect.poll(() => app.stored('STATE_preferences')).toContain('"dsp"');
        for (const url of urls) {
          await test.step(url, async () => {
            // One of the visits starts the app anew at each page.
            if (signedIn && isPhone(page)) await app.open(url);
            else await app.dispatch({ type: '[App] open url', url });
            await app.expectPage(url);
            await expect(app.screen.getByRole('heading', { level: 1 })).toBeVisible();
            await expectSound(app, page, app.screen);
          });
        }
      });
    }
  });
}
