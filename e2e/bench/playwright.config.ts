import { defineConfig } from '@playwright/test';
import tests from '../../playwright.config';
import { REST_DELAY_MS } from './measure';

/** The measurements of `npm run bench`: one at a time, so that none slows another down. */
export default defineConfig<{ restDelayMs: number }>(tests, {
  testDir: '.',
  projects: [
    { name: 'middle of three', testMatch: '*.bench.ts', testIgnore: 'memory.bench.ts', repeatEach: 3 },
    // It compares two long measurements of its own.
    { name: 'once', testMatch: 'memory.bench.ts' },
  ],
  workers: 1,
  timeout: 300_000,
  reporter: [['dot'], ['./figures-reporter.ts']],
  use: { restDelayMs: REST_DELAY_MS },
});
