import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/lib/chromium';

/** Runs against the last build. Each test opens a shop of its own, see e2e/support/test.ts. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.e2e.ts',
  fullyParallel: true,
  forbidOnly: true,
  reporter: 'dot',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'de-CH',
    timezoneId: 'Europe/Zurich',
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findChromium() },
  },
});
