import { ignore } from '@common/utils/ignore';
import { forceCloseDatabase } from 'fake-indexeddb';
import 'fake-indexeddb/auto';
import { openDB } from 'idb';
import { PersistentStorageWeb } from './persistent-storage.web';

it('keeps encrypted entries unreadable, and reads them back after a restart', async () => {
  const storage = new PersistentStorageWeb('test');
  await Promise.all(['a', 'b'].map((key) => storage.set({ key, value: `secret ${key}`, encrypted: true })));

  const database = await openDB('test');
  const { cipher } = (await database.get('entries', 'a')) as { cipher: ArrayBuffer };
  expect(new TextDecoder().decode(cipher)).not.toContain('secret');
  expect(await database.get('secrets', 'key')).toMatchObject({ extractable: false });

  const restarted = new PersistentStorageWeb('test');
  const read = await Promise.all(['a', 'b', 'c'].map((key) => restarted.get({ key })));
  expect(read).toEqual([{ value: 'secret a' }, { value: 'secret b' }, { value: null }]);
});

it('opens the database again after the browser has closed it', async () => {
  const opened = vi.spyOn(indexedDB, 'open');
  const storage = new PersistentStorageWeb('closed');
  await storage.set({ key: 'a', value: 'kept', encrypted: false });

  const request = opened.mock.results[0]?.value as IDBOpenDBRequest;
  forceCloseDatabase(request.result as never);
  expect(await storage.get({ key: 'a' })).toEqual({ value: 'kept' });
});

it('keeps what is written as the window closes, and nothing secret of it outside the database', async () => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  const unanswered = Object.assign(new Promise(ignore), { addEventListener: ignore });
  const opening = vi.spyOn(indexedDB, 'open').mockReturnValue(unanswered as never);
  const closing = new PersistentStorageWeb('closing');
  void closing.set({ key: 'a', value: 'kept', encrypted: false });
  void closing.set({ key: 'b', value: 'secret', encrypted: true });
  expect(JSON.stringify(localStorage)).not.toContain('secret');

  opening.mockRestore();
  expect(await new PersistentStorageWeb('closing').get({ key: 'a' })).toEqual({ value: 'kept' });
  expect(localStorage).toHaveLength(0);
});
