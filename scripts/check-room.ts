// Formats, lints, type-checks and tests only the files and folders that it is given: npm run check src/app/cart shop/cart
import { existsSync } from 'node:fs';
import { relative, resolve } from 'node:path';
import { prepareAssets } from './lib/assets';
import { ROOT } from './lib/files';
import { exitOnFailure, runLanes } from './lib/steps';

/**
 * Paths are taken from where the command was called but passed on relative to the root.
 */
const paths = process.argv.slice(2).map((path) => relative(ROOT, resolve(path)));
if (!paths.length || !paths.every((path) => existsSync(resolve(ROOT, path)))) {
  console.error('Name files or folders that exist, such as: npm run check src/app/cart shop/cart');
  process.exit(1);
}
/**
 * Quoted, because the paths become part of command lines and may contain spaces.
 */
const given = paths.map((path) => JSON.stringify(path)).join(' ');

/**
 * The assets are prepared as a whole, but only faults that mention one of the given paths count.
 */
const textFaults = prepareAssets().filter((fault) => paths.some((path) => fault.includes(path)));
textFaults.forEach((fault) => console.error(fault));

// Runs alone and first, since it rewrites the files that the next three steps read.
exitOnFailure(await runLanes([[{ name: 'Formatting', command: `prettier --write --log-level warn -u ${given}` }]]));
exitOnFailure(
  await runLanes([
    [{ name: 'Lint', command: `eslint --max-warnings 0 --no-warn-ignored --no-error-on-unmatched-pattern ${given}` }],
    [{ name: 'Types and templates', command: `tsx scripts/check-types.ts ${given}` }],
    [{ name: 'Unit tests', command: `vitest run --passWithNoTests --reporter dot ${given}` }],
  ]),
);
// Held back until here, so that a text fault does not keep the other checks from reporting.
if (textFaults.length) process.exit(1);
