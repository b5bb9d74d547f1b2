// Fails when the script that must arrive before the app can start has outgrown its budget. Needs a build.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { DIST } from './lib/build';

const BUDGET_KB = 320;

const read = (name: string) => readFileSync(join(DIST, 'app/browser', name), 'utf8');

const scripts = new Set(read('index.html').match(/main-[\w-]+\.js/g));
// A set also visits what is added while it is being walked.
for (const script of scripts) {
  for (const imported of read(script).match(/(?<=(?:from|import) ?"\.\/)[\w-]+\.js/g) ?? []) scripts.add(imported);
}
const size = [...scripts].reduce((total, script) => total + gzipSync(read(script)).length, 0) / 1000;

console.log(`${size.toFixed()} kB with gzip, of at most ${BUDGET_KB} kB`);
if (!scripts.size || size > BUDGET_KB) process.exit(1);
