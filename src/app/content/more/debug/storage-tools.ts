import { ENVIRONMENT } from '@app/core/environment/environment';
import { STORED_DATA } from '@app/core/storage/storage-keys';
import { PersistentStorage } from '@common/plugins/plugins';
import { withoutSecrets } from '@common/recording/without-secrets';
import { StateStorageService } from '@common/storage/state-storage.service';
import { ignore } from '@common/utils/ignore';
import { tool, type Tools } from './tool';

const TEST_PAIRS = [
  { key: 'fruit', value: 'apple' },
  { key: 'vegetable', value: 'leek' },
  { key: 'herb', value: 'basil' },
] as const;
const GHOST_KEY = 'ghost';
const DUMPED_LENGTH = 100;

/** The plugin hands these over decrypted, tokens and card numbers included. */
const ENCRYPTED_KEYS = Object.entries({ ...STORED_DATA.states, ...STORED_DATA.items })
  .filter(([, entry]) => 'encrypted' in entry)
  .map(([name]) => ENVIRONMENT.STORAGE_STATE_PREFIX + name);

// eslint-disable-next-line no-console -- the console is where these tools show their results
const log = (operation: string, line: string) => console.info(`[storage.${operation}] ${line}`);

const read = async (key: string) => (await PersistentStorage.get({ key })).value ?? '';

async function storageSet(): Promise<void> {
  for (const { key, value } of TEST_PAIRS) {
    await PersistentStorage.set({ key, value, encrypted: false }).catch(ignore);
    log('set', `key: ${key} value: ${value}`);
  }
}

async function logValues(keys: string[]): Promise<void> {
  for (const key of keys) log('get', `key: ${key} value: ${await read(key)}`);
}

async function storageKeys(): Promise<void> {
  const { keys } = await PersistentStorage.keys();
  log('keys', keys.join(','));
}

async function storageRemove(): Promise<void> {
  const [{ key }] = TEST_PAIRS;
  await PersistentStorage.remove({ key });
  log('remove', `removed key: ${key}`);
}

async function storageClear(): Promise<void> {
  await PersistentStorage.clear();
  log('clear', 'cleared all keys');
}

async function setMigrationCompleted(completed: boolean): Promise<void> {
  await PersistentStorage.setMigrationCompleted({ completed });
  log('setMigrationCompleted', `value: ${completed}`);
}

async function storageIsMigrationCompleted(): Promise<void> {
  const { completed } = await PersistentStorage.isMigrationCompleted();
  log('isMigrationCompleted', `value: ${completed}`);
}

async function storageDump(): Promise<void> {
  const { keys } = await PersistentStorage.keys();
  for (const key of keys) {
    if (ENCRYPTED_KEYS.includes(key)) log('dump', `key: ${key}`);
    else log('dump', `key: ${key} value (truncated): ${masked(await read(key)).slice(0, DUMPED_LENGTH)}`);
  }
}

/** A secret field is known by its name, so a stored record has to be parsed before it is cleaned. */
function masked(value: string): string {
  const record = StateStorageService.deserialize(value);
  return record ? JSON.stringify(withoutSecrets(record)) : withoutSecrets(value);
}

export const STORAGE_TOOLS = {
  storageSet: tool('Set', storageSet),
  storageGet: tool('Get', () => logValues(TEST_PAIRS.map(({ key }) => key))),
  storageKeys: tool('Keys', storageKeys),
  storageRemove: tool('Remove', storageRemove),
  storageClear: tool('Clear', storageClear),
  storageSetMigrationCompleted: tool('setMigrationCompleted', () => setMigrationCompleted(true)),
  storageSetMigrationUncompleted: tool('setMigrationUncompleted', () => setMigrationCompleted(false)),
  storageIsMigrationCompleted: tool('isMigrationCompleted', storageIsMigrationCompleted),
  storageDump: tool('Dump', storageDump),
  storageGetGhostKey: tool('Get non-existing key', () => logValues([GHOST_KEY])),
} satisfies Tools;
