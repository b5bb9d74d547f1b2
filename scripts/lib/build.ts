import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join, resolve } from 'node:path';
import { type BuildOptions, build as bundle } from 'esbuild';
import { prepareAssets } from './assets';
import { ROOT } from './files';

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

export function startAppBuild(...flags: string[]) {
  const ng = join(ROOT, 'node_modules/@angular/cli/bin/ng.js');
  const args = [ng, 'build', '--output-path', join(DIST, 'app'), ...flags];
  return spawn(process.execPath, args, { cwd: ROOT, stdio: ['ignore', 'pipe', 'inherit'] });
}

/** The production build of the app, and the simulated phone beside it. Ends the process when it fails. */
export async function build(): Promise<void> {
  const faults = prepareAssets();
  if (faults.length) {
    console.error(faults.join('\n'));
    process.exit(1);
  }
  const appBuild = startAppBuild();
  appBuild.stdout.resume();
  const [[status]] = await Promise.all([once(appBuild, 'exit') as Promise<[number]>, bundle(PHONE_BUNDLE)]);
  if (status !== 0) process.exit(1);
}
