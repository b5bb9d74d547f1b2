import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { appendFile, readdir, readFile, rename, writeFile } from 'node:fs/promises';
import { basename, dirname, join, resolve } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { type BuildOptions, build as bundle, transform } from 'esbuild';
import { prepareAssets } from './assets';
import { read, ROOT } from './files';

/** Set VEMO_DIST to build side by side with someone else. */
export const DIST = resolve(ROOT, process.env['VEMO_DIST'] ?? 'dist');

export const PHONE_BUNDLE: BuildOptions = {
  entryPoints: [join(ROOT, 'phone/main.ts')],
  outfile: join(DIST, 'phone/phone.js'),
  bundle: true,
  minify: true,
  format: 'iife',
  target: 'es2022',
  loader: { '.css': 'text', '.svg': 'text' },
};

/** The widgets in all their states, for the browser tests. Laid out like `DIST`, so that a shop can serve it. */
export const GALLERY_DIST = join(DIST, 'gallery');

export const startAppBuild = (...flags: string[]) => startBuildInto(DIST, flags);

function startBuildInto(dist: string, flags: string[]) {
  const ng = join(ROOT, 'node_modules/@angular/cli/bin/ng.js');
  const args = [ng, 'build', '--output-path', join(dist, 'app'), ...flags];
  // Joins the three dozen small files that the start-up script would otherwise come in.
  const env = { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' };
  return spawn(process.execPath, args, { cwd: ROOT, env, stdio: ['ignore', 'pipe', 'inherit'] });
}

/** The production build of the app, and the simulated phone beside it. Ends the process when it fails. */
export async function build(): Promise<void> {
  await buildInto(DIST);
  const folder = join(DIST, 'app/browser');
  const files = (await readdir(folder)).map((name) => join(folder, name));
  await Promise.all(files.filter((path) => /main-[\w-]+\.js$/.test(path)).map(finishStartUpScript));
  await Promise.all(files.filter((path) => /\.(js|css)$/.test(path)).map(precompress));
  await shipLicences(folder);
}

/** Angular puts its list of licences beside the app, and leaves out what no script imports: font, decoder and pictures. */
async function shipLicences(folder: string): Promise<void> {
  const list = join(folder, '3rdpartylicenses.txt');
  await rename(join(DIST, 'app/3rdpartylicenses.txt'), list);
  const copied = ['@fontsource-variable/figtree', 'zxing-wasm'].map(
    (name) => `Package: ${name}\n\n${read(`node_modules/${name}/LICENSE`)}`,
  );
  await appendFile(list, [...copied, read('scripts/shipped-licences.txt')].join(`\n${'-'.repeat(80)}\n`));
}

export const buildGallery = () => buildInto(GALLERY_DIST, '--configuration', 'gallery');

async function buildInto(dist: string, ...flags: string[]): Promise<void> {
  const faults = prepareAssets();
  if (faults.length) {
    console.error(faults.join('\n'));
    process.exit(1);
  }
  const appBuild = startBuildInto(dist, flags);
  appBuild.stdout.resume();
  const phoneBuild = bundle({ ...PHONE_BUNDLE, outfile: join(dist, 'phone/phone.js') });
  const [[status]] = await Promise.all([once(appBuild, 'exit') as Promise<[number]>, phoneBuild]);
  if (status !== 0) process.exit(1);
}

/**
 * The files that were joined have left longer names than the whole needs. With the comment, Chromium compiles the script
 * on another core while it loads, not function by function during the start.
 */
async function finishStartUpScript(path: string): Promise<void> {
  const joined = await readFile(path, 'utf8');
  const { code } = await transform(joined, { minify: true, format: 'esm', target: 'es2022' });
  await writeFile(path, `//# allFunctionsCalledOnLoad\n${code}`);
  await askForEarly(path);
}

/** The browser finds the script's own tag only behind what blocks the page before it, such as the simulated phone. */
async function askForEarly(path: string): Promise<void> {
  const index = join(dirname(path), 'index.html');
  const page = await readFile(index, 'utf8');
  const hint = `<link rel="modulepreload" href="${basename(path)}">`;
  await writeFile(index, page.replace('<link', `${hint}\n    <link`));
}

/** Too slow to do for each request, and a fifth smaller than gzip. */
async function precompress(path: string): Promise<void> {
  await writeFile(`${path}.br`, await promisify(brotliCompress)(await readFile(path)));
}
