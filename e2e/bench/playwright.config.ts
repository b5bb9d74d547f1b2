import { defineConfig } from '@playwright/test';
import tests from '../../playwright.config';
import { REST_DELAY_MS } from './measure';

/** The measurements of `npm run bench`: one at a time, so that none slows another down. */
export default defineConfig<{ restDelayMs: number }>(tests, {
  testDir: '.',
  testMatch: '*.bench.ts',
  repeatEach: 3,
  workers: 1,
  timeout: 300_000,
  reporter: [['dot'], ['./figures-reporter.ts']],
  use: { restDelayMs: REST_DELAY_MS },
});
