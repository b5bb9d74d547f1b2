import { createHash } from 'node:crypto';
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { deserialize, serialize } from 'node:v8';
import type { FastifyInstance } from 'fastify';
import type { Store } from '../../shop/store';
import { filesIn, read } from './files';

/** Requests come in bursts, and one write serves them all. */
const SAVE_DELAY_MS = 500;

interface Memory {
  /** Of the sample data and the shape of the records that the store began with. */
  fingerprint: string;
  store: Partial<Store>;
}

function sampleDataFingerprint(): string {
  const sources = filesIn('shop', /(\.data|\.model|\/store|\/sample-[\w-]+)\.ts$/).map(read);
  return createHash('sha256').update(sources.join()).digest('hex');
}

/** Gives the shop what it knew at the end of its last run. Returns why not, when it has to start anew. */
export function recall(store: Store, file: string, fingerprint: string): string | undefined {
  if (!existsSync(file)) return undefined;
  try {
    const memory = deserialize(readFileSync(file)) as Memory;
    if (memory.fingerprint !== fingerprint) return 'its sample data have changed';
    Object.assign(store, memory.store);
    return undefined;
  } catch {
    return 'what it had saved is damaged';
  }
}

/** Written beside the file first, so that an end in the middle leaves the former one whole. */
export function save(store: Store, file: string, fingerprint: string): void {
  const ofThisRun = ['now', 'reports', 'hasCrisisNotice'];
  const lasting = Object.entries(store).filter(([field]) => !ofThisRun.includes(field));
  writeFileSync(`${file}.new`, serialize({ fingerprint, store: Object.fromEntries(lasting) } satisfies Memory));
  renameSync(`${file}.new`, file);
}

/** From now on the shop keeps what people do in a file, so that a restart signs nobody out and empties no cart. */
export function keepMemory(shop: FastifyInstance, file: string, { fresh }: { fresh: boolean }): void {
  const fingerprint = sampleDataFingerprint();
  const reason = fresh ? 'it was asked to' : recall(shop.store, file, fingerprint);
  if (reason) console.log(`The shop starts anew: ${reason}.`);

  const saveNow = () => save(shop.store, file, fingerprint);
  const timer = setTimeout(saveNow, SAVE_DELAY_MS);
  shop.server.on('request', (_request, response) => response.on('close', () => timer.refresh()));
  process.on('exit', saveNow);
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
}
