import { randomBytes } from 'node:crypto';
import { type ListCategory, ListEntriesSortOrder } from '@app/lists/lists.model';
import { UNSPECIFIED_CATEGORY } from '@app/lists/shopping-list/shopping-list.model';
import type { FastifyRequest } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { departmentOf, findArticle } from '../catalogue/catalogue';
import { say } from '../core/language';
import { languageOf } from '../core/request';
import type { Store } from '../store';
import type { StoredEntry, StoredList } from './lists.model';

const OTHER = say('Weitere', 'Divers', 'Altro', 'Other');

export function listsOfCustomer(request: FastifyRequest): StoredList[] {
  const { customerId } = requireCustomer(request).account;
  return request.server.store.lists.filter((list) => list.customerId === customerId);
}

export function createList(request: FastifyRequest, name?: string): StoredList {
  const { store } = request.server;
  const list: StoredList = {
    id: randomBytes(6).toString('hex'),
    customerId: requireCustomer(request).account.customerId,
    name,
    shareCode: randomBytes(12).toString('hex'),
    lastModified: store.now(),
    lastEntryId: 0,
    entries: [],
  };
  store.lists.push(list);
  return list;
}

export const articleOf = (store: Store, { productCode }: StoredEntry) =>
  productCode === undefined ? undefined : findArticle(store, productCode);

/** Only the order by category has headings; in the others all entries stand in one group. */
export function categoriesOf<Entry>(
  list: StoredList,
  sort: ListEntriesSortOrder,
  request: FastifyRequest,
  describe: (entry: StoredEntry) => Entry,
): ListCategory<Entry>[] {
  const { store } = request.server;
  const language = languageOf(request);
  const titleOf = (entry: StoredEntry) => articleOf(store, entry)?.title[language] ?? entry.name ?? '';
  const departmentFor = (entry: StoredEntry) => {
    const article = sort === ListEntriesSortOrder.CatDesc && articleOf(store, entry);
    return article ? departmentOf(store, article) : undefined;
  };

  const entries = list.entries.toReversed();
  if (sort === ListEntriesSortOrder.NameDesc) entries.sort((a, b) => titleOf(a).localeCompare(titleOf(b), language));

  const departments = entries.map(departmentFor);
  const headings = [...store.categories, undefined].filter((category) => departments.includes(category));
  return headings.map((heading) => ({
    code: heading?.id ?? UNSPECIFIED_CATEGORY,
    name: (heading?.name ?? OTHER)[language],
    entries: entries.filter((_, index) => departments[index] === heading).map(describe),
  }));
}
