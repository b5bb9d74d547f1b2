import { defineConfig } from '@playwright/test';
import tests from '../../playwright.config';

/** The measurements of `npm run bench`: one at a time, so that none slows another down. */
export default defineConfig(tests, { testDir: '.', testMatch: '*.bench.ts', workers: 1, timeout: 300_000 });
