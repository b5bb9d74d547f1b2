import { SEEDS } from '@testing/seeds';
import { buildEntry } from './entries';
import { AddEntry, DeleteEntry, UpdateEntries, UpdateNote } from './shopping-list.actions';
import type { ShoppingListEntry } from './shopping-list.model';
import { ShoppingListSelectors } from './shopping-list.selectors';
import { dice, FATES, ListWorld } from './shopping-list.testing';

const STEPS = 200;

/** To the app some of them are one and the same. */
const NAMES = ['Eggs', 'eggs', 'EGGS ', 'Milk', 'milk '];

/** Something that somebody wants, whatever has become of its row. */
interface Item {
  isDeleted?: boolean;
  isTicked?: boolean;
}

it.each(SEEDS)('two phones end with the same list, and lose no edit without a word: run %i', async (seed) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const pick = dice(seed);
  const phones = await ListWorld.withTwoPhones();

  // Every quantity is entered only once, so it tells what its row is about, and which of several edits has won.
  const items = new Map<number, Item>();
  const noteLines: string[] = [];
  /** What somebody had before their eyes when they entered something else. */
  const replaced = new Set<number | string>();
  let count = 0;

  const withSomeEntry =
    (act: (phone: ListWorld, entry: ShoppingListEntry, item: Item) => void) => (phone: ListWorld) => {
      const entry = pick(phone.list.entries);
      const item = entry && items.get(entry.quantity);
      const isRefused = entry && phone.app.store.selectSnapshot(ShoppingListSelectors.isEntrySyncing(entry));
      if (item && !isRefused) act(phone, entry, item);
    };
  const add = (phone: ListWorld) => {
    items.set(++count, {});
    phone.dispatch(new AddEntry(buildEntry(undefined, pick(NAMES), { quantity: count })));
  };
  const changeQuantity = withSomeEntry((phone, entry, item) => {
    replaced.add(entry.quantity);
    items.set(++count, item);
    phone.dispatch(new UpdateEntries([{ ...entry, quantity: count }]));
  });
  const tick = withSomeEntry((phone, entry, item) => {
    item.isTicked = true;
    phone.dispatch(new UpdateEntries([{ ...entry, checked: true }]));
  });
  const remove = withSomeEntry((phone, entry, item) => {
    item.isDeleted = true;
    phone.dispatch(new DeleteEntry(entry));
  });
  const rewriteNote = (phone: ListWorld) => {
    if (phone.app.store.selectSnapshot(ShoppingListSelectors.isNoteSyncing)) return;
    phone.list.note.split('\n').forEach((line) => replaced.add(line));
    noteLines.push(`note${++count}`);
    phone.dispatch(new UpdateNote(`note${count}`));
  };
  /** The other phone never gets between two requests that follow one another: the server could not tell. */
  const serve = async (phone: ListWorld) => {
    let fate = pick(FATES);
    while ((await phone.serve(fate)) && fate === 'answered') fate = pick(FATES);
  };
  const connect = (phone: ListWorld) => phone.setConnected(pick([true, false]) ?? true);

  const edits = [add, changeQuantity, changeQuantity, tick, remove, rewriteNote];
  const moves: ((phone: ListWorld) => unknown)[] = [
    ...edits,
    ...edits,
    connect,
    connect,
    ...Array.from({ length: 10 }, () => serve),
  ];
  for (let step = 0; step < STEPS; step++) {
    const phone = pick(phones) as ListWorld;
    await pick(moves)?.(phone);
    await phone.wait(pick([1, 1, 100, 300, 600, 3000]) ?? 0);
  }
  // The first phone learns only in the second round what the second one had still to send.
  for (const phone of [...phones, ...phones]) {
    phone.setConnected(true);
    await phone.settle();
    phone.synchronize();
    await phone.settle();
  }

  const { server, onServer } = phones[0] as ListWorld;
  for (const { onScreen, list } of phones) {
    expect(onScreen).toEqual(onServer);
    expect(list.note).toBe(server.note ?? '');
    expect(list.pendingChanges).toEqual([]);
    expect(list.syncingChanges).toEqual([]);
  }

  const rowsOf = (item: Item) => server.entries.filter(({ quantity }) => items.get(quantity) === item);
  const wanted = [...new Set(items.values())].filter(({ isDeleted }) => !isDeleted);
  expect(wanted.filter((item) => rowsOf(item).length > 1)).toEqual([]);
  expect(server.entries.filter(({ quantity }) => replaced.has(quantity) && !items.get(quantity)?.isDeleted)).toEqual(
    [],
  );
  expect(noteLines.filter((line) => !replaced.has(line) && !server.note?.includes(line))).toEqual([]);

  const held = new Set(server.entries.map(({ quantity }) => quantity));
  const lostQuantities = [...items].filter(
    ([quantity, { isDeleted }]) => !isDeleted && !replaced.has(quantity) && !held.has(quantity),
  );
  const lostTicks = wanted.filter((item) => item.isTicked && rowsOf(item).some(({ checked }) => !checked));
  const told = phones
    .flatMap((phone) => phone.told)
    .filter(({ payload }) => payload.message.includes('changedElsewhere'));
  expect(lostQuantities.length + lostTicks.length).toBeLessThanOrEqual(told.length);
});
