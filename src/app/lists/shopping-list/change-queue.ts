import { ENVIRONMENT } from '@app/core/environment/environment';
import { isSettled, valuesOf } from './competing-edits';
import type { ShoppingListChange as Change, ShoppingListChangeOperation } from './shopping-list.model';
import { EMPTY_SHOPPING_LIST, type ShoppingListStateModel as List } from './shopping-list.selectors';

/*
 * The way of a change: it waits in `pendingChanges`, moves to `syncingChanges` when a synchronisation starts, and
 * leaves with the server's answer. Without one it waits again, and the server's list is checked before the next try.
 */

/** One request and the changes that it carries. Without an operation it fetches the list. */
export interface ListRequest {
  changeOperation?: ShoppingListChangeOperation;
  changes: Change[];
}

export const FETCH: ListRequest = { changes: [] };

export const isGivenUp = ({ syncAttemptCount = 0 }: Change) =>
  syncAttemptCount >= ENVIRONMENT.SHOPPING_LIST_SYNC_MAX_RETRY_COUNT;

/** A change that is given up takes its entry along; the next answer brings back what the server holds of it. */
export function startSending(list: List): List {
  const givenUp = new Set(list.pendingChanges.filter(isGivenUp).map(({ entry }) => entry?.uuid));
  const toSend = list.pendingChanges.filter((change) => !isGivenUp(change) && !isSettled(change));
  return {
    ...list,
    entries: givenUp.size ? list.entries.filter(({ uuid }) => !givenUp.has(uuid)) : list.entries,
    pendingChanges: [],
    syncingChanges: [...list.syncingChanges, ...toSend],
  };
}

/**
 * The note goes first, then each deletion, then all additions, then all updates.
 * @param serverIds The ids of the server's entries, if the request just before was answered.
 */
export function nextRequest({ syncingChanges }: List, serverIds?: string[]): ListRequest | undefined {
  const changesTo = (operation: ShoppingListChangeOperation) =>
    syncingChanges.filter(({ changeOperation }) => changeOperation === operation);

  const deletions = changesTo('DELETE');
  const updates = changesTo('UPDATE');
  const isDeletingAll = deletions.length > 0 && deletions.every(({ isOfAll }) => isOfAll);
  if (!serverIds) {
    // An update carries the whole entry, and emptying the list takes all of it: also what others have just done there.
    const isRisky = updates.length > 0 || isDeletingAll;
    if (isRisky || syncingChanges.some(({ needsCheck }) => needsCheck)) return FETCH;
  }

  const note = updates.find(({ entry }) => !entry);
  if (note) return { changeOperation: 'UPDATE', changes: [note] };

  if (isDeletingAll) {
    const deletedIds = new Set(deletions.map(({ entry }) => entry?.id));
    if (serverIds?.every((id) => deletedIds.has(id))) return { changeOperation: 'DELETE_ALL', changes: deletions };
  }
  if (deletions.length) return { changeOperation: 'DELETE', changes: deletions.slice(0, 1) };

  return together('ADD', changesTo('ADD')) ?? together('UPDATE', updates);
}

/** What was refused before travels alone, so that one bad entry does not take the others down with it. */
function together(changeOperation: ShoppingListChangeOperation, changes: Change[]): ListRequest | undefined {
  if (!changes.length) return undefined;
  const refused = changes.find(({ syncAttemptCount }) => syncAttemptCount);
  return { changeOperation, changes: refused ? [refused] : changes };
}

/**
 * A deletion is mostly refused because someone else has deleted the entry, and perhaps others too. So at its first
 * refusal it does not wait for the next synchronisation, but has the list fetched in this one.
 */
export function afterRefusal(list: List, changes: Change[]): List {
  const refused = (change: Change) => ({
    ...change,
    needsCheck: true,
    syncAttemptCount: (change.syncAttemptCount ?? 0) + 1,
  });
  const mayBeGone = changes.every((change) => change.changeOperation === 'DELETE' && !change.syncAttemptCount);
  if (!mayBeGone) return putBack(list, changes, refused);
  const syncingChanges = list.syncingChanges.map((change) => (changes.includes(change) ? refused(change) : change));
  return { ...list, syncingChanges };
}

/** No network, a time-out or a fault of the server: the changes may have arrived or not, and no attempt is counted. */
export const afterNoAnswer = (list: List, changes: Change[]) => putBack(list, changes, inDoubt);

/** The synchronisation cannot go on, and none of its remaining changes has left the phone. */
export const afterBreakingOff = (list: List) => putBack(list, list.syncingChanges, (change) => change);

/** Whatever was being sent when the app closed has had no answer. */
export const afterRestart = (list: List): List => ({
  ...list,
  pendingChanges: [...list.syncingChanges.map(inDoubt), ...list.pendingChanges],
  syncingChanges: [],
});

export function afterSessionEnd(list: List): List {
  const changes = afterRestart(list).pendingChanges;
  const setAside = changes.length ? { customerId: list.customerId, changes } : list.setAside;
  return { ...EMPTY_SHOPPING_LIST, setAside };
}

export function afterSignIn(list: List, customerId: string): List {
  if (list.customerId === customerId) return list;

  const changes = list.setAside?.customerId === customerId ? list.setAside.changes : [];
  const entries = changes.flatMap(({ changeOperation, entry }) => (entry && changeOperation !== 'DELETE' ? entry : []));
  const note = changes.find(({ entry }) => !entry)?.note ?? '';
  return { ...EMPTY_SHOPPING_LIST, customerId, entries, note, productCount: entries.length, pendingChanges: changes };
}

/** From now on the server may hold the entry, or the note, as it was sent. */
const inDoubt = ({ entry, note = '', known = [], knownNotes = [], ...change }: Change): Change => ({
  ...change,
  needsCheck: true,
  ...(entry ? { entry, known: [...known, valuesOf(entry)] } : { note, knownNotes: [...knownNotes, note] }),
});

function putBack(list: List, changes: Change[], mark: (change: Change) => Change): List {
  const failed = list.syncingChanges.filter((change) => changes.includes(change));
  return {
    ...list,
    pendingChanges: [...list.pendingChanges, ...failed.map(mark)],
    syncingChanges: list.syncingChanges.filter((change) => !failed.includes(change)),
  };
}
