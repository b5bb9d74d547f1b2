import type { CounterConfigs } from '@app/lists/lists.model';
import { badRequest, notFound } from '../core/errors';
import type { StoredEntry, StoredList } from './lists.model';

export type Fields = Record<string, unknown>;

const LARGEST_QUANTITY = 10_000;

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

export const fieldOf = (body: unknown, name: string) => (isRecord(body) ? body[name] : undefined);

export function entriesIn(body: unknown): Fields[] {
  const entries = fieldOf(body, 'entries');
  if (!Array.isArray(entries) || !entries.every(isRecord)) throw badRequest('"entries" must be a list of records.');
  return entries;
}

export function quantityIn({ quantity }: Fields, least: number): number {
  const isWhole = typeof quantity === 'number' && Number.isInteger(quantity);
  if (isWhole && quantity >= least && quantity <= LARGEST_QUANTITY) return quantity;
  throw badRequest(`"quantity" must be a whole number from ${least} to ${LARGEST_QUANTITY}.`);
}

export function productIn(fields: Fields, isProduct: (code: string) => boolean) {
  const { productId, beefCornerConfig, fishCornerConfig, cheeseCornerConfig } = fields;
  if (typeof productId !== 'string' || !isProduct(productId)) throw notFound('There is no such product.');
  const configs = { beefCornerConfig, fishCornerConfig, cheeseCornerConfig } as CounterConfigs;
  return { productCode: productId, configs };
}

export function requireEntry({ entries }: StoredList, id: unknown): StoredEntry {
  const entry = entries.find((known) => String(known.id) === String(id));
  if (!entry) throw notFound('There is no such entry.');
  return entry;
}

/** Equal entries are not merged, so that a request that was sent twice shows. */
export function append(list: StoredList, added: Omit<StoredEntry, 'id' | 'lastModified'>[], now: number): void {
  for (const entry of added) list.entries.push({ ...entry, id: ++list.lastEntryId, lastModified: now });
}
