import { spawnSync } from 'node:child_process';
import { ensureChromium } from './lib/chromium';
import { ROOT } from './lib/files';

const CHECKS: [name: string, command: string, environment?: Record<string, string>][] = [
  ['Texts and assets', 'tsx scripts/prepare-assets.ts'],
  ['Formatting', 'prettier --check .'],
  ['Lint', 'eslint . --max-warnings 0'],
  ['Folder rules', 'depcruise src shop phone'],
  ['Unused files and packages', 'knip'],
  ['Types', 'tsc --noEmit'],
  ['Unit tests of the app', 'ng test', { TZ: 'Europe/Zurich' }],
  ['The same on the far side of the world', 'ng test', { TZ: 'Pacific/Auckland' }],
  ['Unit tests of shop, phone and scripts', 'vitest run'],
  ['Build', 'tsx scripts/build.ts --with-gallery'],
  ['Browser tests', 'playwright test'],
];

ensureChromium();
for (const [name, command, environment] of CHECKS) {
  console.log(`\n▸ ${name}`);
  const env = { ...process.env, ...environment };
  if (spawnSync(command, { cwd: ROOT, env, shell: true, stdio: 'inherit' }).status !== 0) {
    console.error(`\n✗ ${name} failed. To run it alone: npx ${command}`);
    process.exit(1);
  }
}
console.log('\n✓ Every check has passed.');
