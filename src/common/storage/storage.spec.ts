import { inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type NgxsOnInit, provideStore, State, type StateContext, Store } from '@ngxs/store';
import { elapse } from '@testing/app';
import { bridge } from '@testing/bridge';
import { inReadingOrder } from './reading-order';
import { StateStorageBus } from './state-storage-bus';
import { StateStorageService } from './state-storage.service';
import { COMMON_STORAGE_MODULE_OPTIONS } from './storage.options';

const DEFAULTS = { count: 0, tags: ['new'] };

@State({ name: 'notes', defaults: DEFAULTS })
@Injectable()
class NotesState implements NgxsOnInit {
  private readonly storage = inject(StateStorageBus);

  ngxsOnInit(ctx: StateContext<object>): void {
    this.storage.register(this, { key: 'notes', ctx, autoWriteOnStoreChanges: true });
  }
}

async function start() {
  vi.useFakeTimers();
  const errors: Error[] = [];
  const errorHandler = (error: Error) => errors.push(error);
  const options = { keyPrefix: 'STATE_', debounceAutoPersistsInMs: 3000, automaticDataMigration: true, errorHandler };
  TestBed.configureTestingModule({
    providers: [provideStore([NotesState]), { provide: COMMON_STORAGE_MODULE_OPTIONS, useValue: options }],
  });
  const bus = TestBed.inject(StateStorageBus);
  await bus.initialize();
  const store = TestBed.inject(Store);
  return {
    bus,
    errors,
    notes: () => (store.snapshot() as { notes: object }).notes,
    setCount: (count: number) => store.reset({ notes: { count } }),
  };
}

const writtenValues = () => bridge.callsOf('PersistentStorage.set').map(({ value }) => value);

it.each([
  ['{"count":3,"retired":true}', { count: 3, tags: ['new'], retired: true }],
  ['not JSON', DEFAULTS],
  ['', DEFAULTS],
  ['"a text"', DEFAULTS],
  ['[1]', DEFAULTS],
])('restores the stored text %j', async (stored, restored) => {
  bridge.stored.set('STATE_notes', stored);
  const { notes, errors } = await start();
  expect([notes(), errors]).toEqual([restored, []]);
});

it('starts with the defaults when the storage fails', async () => {
  bridge.fail('PersistentStorage.get');
  const { notes, errors } = await start();
  expect([notes(), errors.map(({ name }) => name)]).toEqual([DEFAULTS, ['VemoPersistentStorageError']]);
});

it('writes a burst of changes once, after 3 s of quiet', async () => {
  const { setCount } = await start();
  await elapse(5000);
  for (const count of [1, 2, 3]) {
    setCount(count);
    await elapse(2999);
  }
  expect(writtenValues()).toEqual([]);
  await elapse(1);
  expect(writtenValues()).toEqual(['{"count":3}']);
});

it('never lets a slow write replace a later one', async () => {
  const { bus } = await start();
  const delays = [500, 0];
  bridge.answer('PersistentStorage.set', async ({ key, value }) => {
    await new Promise((resolve) => setTimeout(resolve, delays.shift()));
    bridge.stored.set(key as string, value as string);
  });
  void bus.write('notes', { count: 1 });
  void bus.write('notes', { count: 2 });
  await elapse(1000);
  expect(bridge.stored.get('STATE_notes')).toBe('{"count":2}');
});

it.each([
  ['an unknown key', 'stranger', {}, 'VemoStorageWriteError'],
  ['a full disk', 'notes', {}, 'VemoStorageWriteError'],
  ['a value that is no JSON', 'notes', { count: 1n }, 'VemoPersistentStorageError'],
])('reports %s and does not call it written', async (_, key, value, name) => {
  const { bus, errors } = await start();
  bridge.answer('PersistentStorage.set', () => Promise.reject(new DOMException('full', 'QuotaExceededError')));
  expect(await bus.write(key, value)).toBeFalsy();
  expect(errors.map((error) => error.name)).toEqual([name]);
});

it('repeats a failed migration without overwriting what the app has written since', async () => {
  bridge.answer('PersistentStorage.isMigrationCompleted', () => ({ completed: false }));
  bridge.answer('Preferences.keys', () => ({ keys: ['STATE_notes', 'other'] }));
  bridge.answer('Preferences.get', ({ key }) =>
    key === 'other' ? Promise.reject(new Error('busy')) : { value: '{"count":1}' },
  );
  const { bus, notes } = await start();
  expect(notes()).toMatchObject({ count: 1 });
  expect(bridge.callsOf('Preferences.clear')).toEqual([]);

  await bus.write('notes', { count: 2 });
  bridge.answer('Preferences.get', () => ({ value: 'old' }));
  await TestBed.inject(StateStorageService).migrate();
  expect(Object.fromEntries(bridge.stored)).toEqual({ STATE_notes: '{"count":2}', other: 'old' });
  expect(bridge.callsOf('PersistentStorage.setMigrationCompleted')).toEqual([{ completed: true }]);
  expect(bridge.callsOf('Preferences.clear')).toHaveLength(1);
});

describe('the order of reading', () => {
  const order = (states: Record<string, string[]>) =>
    inReadingOrder(Object.entries(states).map(([key, dependsOn]) => ({ key, dependsOn }))).map(({ key }) => key);

  it('puts what is depended on just before the first that needs it', () => {
    expect(order({ i18n: [], cart: [], dc: ['i18n'], config: ['app'], app: [] })).toEqual([
      'cart',
      'i18n',
      'dc',
      'app',
      'config',
    ]);
  });

  it('refuses an unknown dependency and a cycle', () => {
    expect(() => order({ a: ['nobody'] })).toThrow('not registered');
    expect(() => order({ a: ['b'], b: ['a'] })).toThrow('a -> b -> a');
  });
});
