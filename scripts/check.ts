/*
 * Runs the project's checks stage by stage and ends the process after the first stage with a
 * failure. `runLanes` runs the lanes of a stage side by side and collects the failed steps; a
 * failure stops neither its own lane nor the others.
 */
import { ensureChromium } from './lib/chromium';
import { exitOnFailure, runLanes, type Step } from './lib/steps';

/** Each stage needs the one before it. Within a stage the lanes run side by side. */
const STAGES: Step[][][] = [
  [[{ name: 'Texts and assets', command: 'tsx scripts/prepare-assets.ts' }]],
  [
    [
      {
        name: 'Lint',
        command: 'eslint . --max-warnings 0',
        environment: { NODE_OPTIONS: '--max-old-space-size=6144' },
      },
      { name: 'Folder rules', command: 'depcruise src shop phone' },
      { name: 'Unit tests of shop, phone and scripts', command: 'vitest run --project around' },
    ],
    [
      { name: 'Formatting', command: 'prettier --check .' },
      { name: 'Types', command: 'tsc --noEmit' },
      { name: 'Unused files and packages', command: 'knip' },
      { name: 'Build', command: 'tsx scripts/build.ts --with-gallery' },
      { name: 'Size of the start-up script', command: 'tsx scripts/check-size.ts' },
    ],
    [
      { name: 'Unit tests of the app', command: 'ng test', environment: { TZ: 'Europe/Zurich' } },
      { name: 'The same on the far side of the world', command: 'ng test', environment: { TZ: 'Pacific/Auckland' } },
    ],
  ],
  [[{ name: 'Browser tests', command: 'playwright test' }]],
];

ensureChromium();
// If lint fails, the other nine steps of its stage still finish and are reported, but the browser
// tests never start.
for (const lanes of STAGES) exitOnFailure(await runLanes(lanes));
console.log('\n✓ Every check has passed.');
