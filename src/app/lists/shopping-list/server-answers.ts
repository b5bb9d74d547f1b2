import { entriesOf } from '../lists.model';
import { areAlike, localIdOf, nameOf } from './entries';
import type {
  EntryIdentity,
  ServerEntry,
  ShoppingListAnswer,
  ShoppingListChange as Change,
  ShoppingListEntry,
} from './shopping-list.model';
import type { ShoppingListStateModel as List } from './shopping-list.selectors';

/* What the phone learns from the server's list. Each function gives the phone's list afterwards. */

/** The changes have arrived. What they added takes its id at once, or the next edit would add it again. */
export function afterArrival(list: List, changes: Change[], answer: ShoppingListAnswer): List {
  const claim = newcomersIn(answer, list);
  const ids = new Map<string, string>();
  for (const { changeOperation, entry } of changes) {
    const id = entry && changeOperation === 'ADD' && claim(entry);
    if (id) ids.set(entry.uuid, id);
  }
  const syncingChanges = list.syncingChanges.filter((change) => !changes.includes(change));
  return { ...list, syncingChanges, entries: withIds(list.entries, ids) };
}

/** Fits the changes that are about to be sent to a list that has just been fetched. */
export function afterCheck(list: List, answer: ShoppingListAnswer): List {
  const claim = newcomersIn(answer, list);
  const serverIds = new Set(entriesOf(answer.list).map(({ id }) => id));

  const syncingChanges = list.syncingChanges.flatMap((change): Change[] => {
    const { changeOperation, entry, sentAs } = change;
    const checked = { ...change, needsCheck: undefined, sentAs: undefined };
    if (!entry) return [checked];

    const serverId = serverIds.has(entry.id) ? entry.id : sentAs && claim(sentAs);
    const named = { ...entry, id: serverId ?? localIdOf(entry.uuid) };
    if (changeOperation === 'DELETE') return serverId ? [{ ...checked, entry: named }] : [];
    // An addition that did arrive is not made twice; an edit of what another device has deleted is not lost.
    return [{ ...checked, changeOperation: serverId ? 'UPDATE' : 'ADD', entry: named }];
  });

  const ids = new Map(syncingChanges.flatMap(({ entry }) => (entry ? [[entry.uuid, entry.id]] : [])));
  return { ...list, syncingChanges, entries: withIds(list.entries, ids) };
}

/** The server's list takes the place of the phone's. An entry that was there before keeps its `uuid`. */
export function merged(list: List, answer: ShoppingListAnswer): List {
  const byId = new Map(list.entries.map((entry) => [entry.id, entry]));
  const entries = new Map<string, ShoppingListEntry>();
  for (const parsed of parse(answer)) {
    const held = byId.get(parsed.id) ?? list.entries.find((entry) => areAlike(entry, parsed));
    // Equal entries become one row; different ones never share a row, whatever they were called before.
    const rival = held && entries.get(held.uuid);
    const uuid = held && (!rival || areAlike(rival, parsed)) ? held.uuid : crypto.randomUUID();
    entries.set(uuid, { ...parsed, uuid });
  }
  const { id, lastModified, productCount, note = '', shareCode } = answer.list;
  return { ...list, id, lastModified, productCount, note, shareCode, entries: [...entries.values()] };
}

const parse = ({ list }: ShoppingListAnswer): Omit<ShoppingListEntry, 'uuid'>[] =>
  (list.categories ?? []).flatMap(({ code, name, entries }, position) =>
    entries.map((entry) => ({
      ...entry,
      name: nameOf(entry),
      unit: entry.unit ?? null,
      categoryId: code,
      categoryName: name,
      categorySortOrder: position,
    })),
  );

/** Hands out, each only once and the newest first, the ids of the server's entries that the phone does not know. */
function newcomersIn(answer: ShoppingListAnswer, { entries, pendingChanges, syncingChanges }: List) {
  const changed = [...pendingChanges, ...syncingChanges].map(({ entry }) => entry);
  const knownIds = new Set([...entries, ...changed].map((entry) => entry?.id));
  const newestFirst = entriesOf(answer.list).toSorted((a, b) => b.lastModified - a.lastModified);

  return (sought: EntryIdentity): string | undefined => {
    const isSought = (entry: ServerEntry) => !knownIds.has(entry.id) && areAlike(sought, entry);
    const id = newestFirst.find(isSought)?.id;
    knownIds.add(id);
    return id;
  };
}

const withIds = (entries: ShoppingListEntry[], idsByUuid: Map<string, string>) =>
  entries.map((entry) => {
    const id = idsByUuid.get(entry.uuid);
    return id ? { ...entry, id } : entry;
  });
