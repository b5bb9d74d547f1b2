/*
 * Reads, writes and lists files by their path from the project's root, so the folder a script is
 * started in makes no difference.
 */
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../..', import.meta.url));

/** Paths from the project's root, with forward slashes, in a stable order. */
export function filesIn(folder: string, pattern: RegExp): string[] {
  return readdirSync(join(ROOT, folder), { recursive: true, encoding: 'utf8' })
    .map((path) => `${folder}/${path.replaceAll('\\', '/')}`)
    .filter((path) => pattern.test(path))
    .sort();
}

export const read = (path: string) => readFileSync(join(ROOT, path), 'utf8');

export function write(path: string, content: string | Buffer): void {
  // With `recursive`, missing parent folders are made too, and an existing folder is no error.
  mkdirSync(dirname(join(ROOT, path)), { recursive: true });
  writeFileSync(join(ROOT, path), content);
}
