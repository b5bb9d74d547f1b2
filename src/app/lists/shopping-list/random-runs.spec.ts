import { SEEDS } from '@testing/seeds';
import { buildEntry } from './entries';
import { AddEntry, DeleteAllEntries, RestoreEntry, UpdateNote } from './shopping-list.actions';
import type { ShoppingListEntry } from './shopping-list.model';
import { ShoppingListSelectors } from './shopping-list.selectors';
import { describeEntry, dice, FATES, ListWorld, productNamed } from './shopping-list.testing';

const STEPS = 150;

type Values = Pick<ShoppingListEntry, 'quantity' | 'checked'>;

it.each(SEEDS)('screen and server end with exactly the edits that were not refused: run %i', async (seed) => {
  const pick = dice(seed);
  const world = await ListWorld.with('bread', 'salt');

  // What the person has entered, kept by name and without any of the app's logic.
  const wanted = new Map<string, Values>(['bread', 'salt'].map((name) => [name, { quantity: 1, checked: false }]));
  let wantedNote = '';
  let lastDeleted: Values | undefined;
  let count = 0;

  const isRefused = (name: string) =>
    world.app.store.selectSnapshot(ShoppingListSelectors.isEntrySyncing(world.entry(name)));

  const withSomeEntry = (act: (name: string, values: Values) => void) => () => {
    const chosen = pick([...wanted]);
    if (chosen) act(...chosen);
  };
  const edit = (change: (values: Values) => Partial<ShoppingListEntry>) =>
    withSomeEntry((name, values) => {
      const fields = change(values);
      if (fields.name && world.entry(name).product && !fields.product) return;
      if (!isRefused(name)) {
        wanted.delete(name);
        wanted.set(fields.name ?? name, { ...values, ...fields });
      }
      world.edit(name, fields);
    });
  const add = (isProduct: boolean) => () => {
    const name = `item${++count}`;
    wanted.set(name, { quantity: 1, checked: false });
    world.dispatch(new AddEntry(isProduct ? buildEntry(productNamed(name)) : buildEntry(undefined, name)));
  };
  const remove = withSomeEntry((name, values) => {
    if (!isRefused(name) && wanted.delete(name)) lastDeleted = values;
    world.delete(name);
  });
  const undo = () => {
    const { deletedEntry } = world.list;
    if (!deletedEntry || !lastDeleted) return;
    wanted.set(deletedEntry.name, lastDeleted);
    world.dispatch(new RestoreEntry(deletedEntry));
  };
  const removeAll = () => {
    if (!world.list.syncingChanges.length) wanted.clear();
    world.dispatch(new DeleteAllEntries());
  };
  const writeNote = () => {
    const note = `note${++count}`;
    if (!world.app.store.selectSnapshot(ShoppingListSelectors.isNoteSyncing)) wantedNote = note;
    world.dispatch(new UpdateNote(note));
  };
  const serve = () => world.serve(pick(FATES));
  const closeAfterArrival = async () => {
    world.deliverWithoutAnswer();
    await world.restart();
  };

  const times = <T>(weight: number, ...moves: T[]) => Array.from({ length: weight }, () => moves).flat();
  const moves: (() => unknown)[] = [
    ...times(3, add(false), add(true), remove, undo),
    ...times(
      2,
      edit(({ checked }) => ({ checked: !checked })),
      edit(({ quantity }) => ({ quantity: quantity + 1 })),
      edit(() => ({ name: `renamed${++count}` })),
      edit(() => ({ name: `product${++count}`, product: productNamed(`product${count}`) })),
    ),
    ...times(16, serve),
    ...times(2, () => world.setConnected(true), writeNote),
    () => world.setConnected(false),
    () => pick([removeAll, world.synchronize])?.(),
    () => pick([() => world.restart(), closeAfterArrival])?.(),
  ];

  for (let step = 0; step < STEPS; step++) {
    await pick(moves)?.();
    await world.wait(pick([1, 1, 100, 300, 600, 3000]) ?? 0);
  }
  world.setConnected(true);
  await world.settle();
  world.synchronize();
  await world.settle();

  const expected = [...wanted].map(([name, values]) => describeEntry({ ...values, name })).sort();
  expect(world.onServer).toEqual(expected);
  expect(world.onScreen).toEqual(expected);
  expect(world.server.note ?? '').toBe(wantedNote);
  expect(world.list.note).toBe(wantedNote);
  expect(world.list.pendingChanges).toEqual([]);
  expect(world.list.syncingChanges).toEqual([]);
});
