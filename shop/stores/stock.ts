import { createHash } from 'node:crypto';
import { findBranch } from './branches';
import type { Format } from './stores.model';

const SHARE_MISSING: Record<Format, number> = { megastore: 0.05, supermarket: 0.18, station: 0.4, village: 0.3 };
const MOST_UNITS = 40;

/** A number from 0 up to 1 that looks random, and is always the same for the same words. */
export const drawFor = (...words: string[]) =>
  createHash('sha1').update(words.join('/')).digest().readUInt32BE() / 2 ** 32;

/** Units of a product in a store; none in a store that does not exist. */
export function stockOf(vstId: string, productCode: string): number {
  const branch = findBranch(vstId);
  if (!branch) return 0;
  const aboveMissing = drawFor(vstId, productCode) - SHARE_MISSING[branch.format];
  return Math.max(0, Math.ceil(aboveMissing * MOST_UNITS));
}
