/*
 * Checks when a new store takes over what an earlier one saved. Each case starts from a file
 * holding 7 registrations, and a refused recall must give its reason and leave the new store at 0.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createStore } from '../../shop/store';
import { recall, save } from './shop-memory';

let file: string;

beforeEach(() => {
  const folder = mkdtempSync(join(tmpdir(), 'vemo-'));
  file = join(folder, 'memory');
  const used = createStore(Date.now);
  used.registrations = 7;
  save(used, file, 'sample data');
  // Vitest runs a function returned from `beforeEach` as the clean-up after each test.
  return () => rmSync(folder, { recursive: true });
});

it.each([
  ['the same sample data', 'sample data', false, 7, undefined],
  ['other sample data', 'new sample data', false, 0, 'its sample data have changed'],
  ['a damaged file', 'sample data', true, 0, 'what it had saved is damaged'],
])('a shop that starts with %s', (_, fingerprint, isDamaged, registrations, reason) => {
  if (isDamaged) writeFileSync(file, 'half a file');
  const store = createStore(Date.now);
  expect(recall(store, file, fingerprint)).toBe(reason);
  expect(store.registrations).toBe(registrations);
});
