/*
 * Builds first, then runs the measurements in `e2e/bench` and exits with their code, or with 1 if
 * they end without one.
 */
import { spawnSync } from 'node:child_process';
import { build } from './lib/build';
import { ensureChromium } from './lib/chromium';

ensureChromium();
await build();
const measurements = 'playwright test --config e2e/bench';
process.exitCode = spawnSync(measurements, { shell: true, stdio: 'inherit' }).status ?? 1;
