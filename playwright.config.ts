import { defineConfig } from '@playwright/test';
import { findChromium, LEAN_BROWSER } from './scripts/lib/chromium';

/** Runs against the last build. Each test opens a shop of its own, see e2e/support/test.ts. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.e2e.ts',
  fullyParallel: true,
  forbidOnly: true,
  reporter: 'dot',
  // Hundreds of tests share a few cores. One that needs another try is named at the end, so that it gets mended.
  retries: process.env['CI'] ? 1 : 0,
  // Generous, for a busy machine: only a test that fails waits this long.
  timeout: 90_000,
  expect: { timeout: 20_000 },
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'de-CH',
    timezoneId: 'Europe/Zurich',
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findChromium(), args: LEAN_BROWSER },
  },
});
