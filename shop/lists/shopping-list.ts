import { ShoppingListUnit } from '@app/lists/shopping-list/shopping-list.model';
import { badRequest } from '../core/errors';
import { append, entriesIn, fieldOf, type Fields, productIn, quantityIn, requireEntry } from './entry-fields';
import type { StoredList } from './lists.model';

export interface ShoppingListCall {
  body: unknown;
  /** The last segment of the path, for a call about one entry. */
  entryId?: string;
  now: number;
  isProduct: (code: string) => boolean;
}

type Edit = (list: StoredList, call: ShoppingListCall) => void;

/** The changes to a shopping list, by the path below it. Each reads all of its body first, so none is done by half. */
export const SHOPPING_LIST_EDITS: [method: 'POST' | 'PUT' | 'DELETE', path: string, edit: Edit][] = [
  ['POST', '/add-entries', addEntries],
  ['PUT', '/update-entries', updateEntries],
  ['PUT', '/note', setNote],
  ['DELETE', '/delete-entry/:entryId', deleteEntry],
  ['DELETE', '/delete-all-entries', (list) => (list.entries = [])],
];

function addEntries(list: StoredList, call: ShoppingListCall): void {
  const added = entriesIn(call.body).map((fields) => valuesIn(fields, call));
  append(list, added, call.now);
}

function updateEntries(list: StoredList, call: ShoppingListCall): void {
  const updates = entriesIn(call.body).map((fields) => {
    const { id, lastModified } = requireEntry(list, fields['entryId']);
    return { id, lastModified, ...valuesIn(fields, call) };
  });
  list.entries = list.entries.map((entry) => updates.find(({ id }) => id === entry.id) ?? entry);
}

function deleteEntry(list: StoredList, { entryId }: ShoppingListCall): void {
  const deleted = requireEntry(list, entryId);
  list.entries = list.entries.filter((entry) => entry !== deleted);
}

function setNote(list: StoredList, { body }: ShoppingListCall): void {
  const note = fieldOf(body, 'note');
  if (typeof note !== 'string') throw badRequest('"note" must be a text.');
  list.note = note;
}

function valuesIn(fields: Fields, { isProduct }: ShoppingListCall) {
  const { checked, productId, name, unit = null } = fields;
  const values = { checked: checked === true, quantity: quantityIn(fields, 1) };
  if (productId !== undefined) return { ...values, ...productIn(fields, isProduct) };

  if (typeof name !== 'string' || !name.trim()) throw badRequest('An entry needs a product or a name.');
  const knownUnit = [null, ...Object.values(ShoppingListUnit)].find((known) => known === unit);
  if (knownUnit === undefined) throw badRequest('There is no such unit.');
  return { ...values, name, unit: knownUnit };
}
