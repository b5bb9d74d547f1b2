import { ListEntriesSortOrder } from '@app/lists/lists.model';
import type { ServerEntry, ShoppingListAnswer } from '@app/lists/shopping-list/shopping-list.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { findArticle } from '../catalogue/catalogue';
import { toProduct } from '../catalogue/product-record';
import { articleOf, categoriesOf, createList, listsOfCustomer } from './lists';
import type { StoredEntry, StoredList } from './lists.model';
import { SHOPPING_LIST_EDITS } from './shopping-list';

const BASE = '/lists/shoppinglist';

export function shoppingListRoutes(rest: FastifyInstance): void {
  const { store } = rest;
  const isProduct = (code: string) => findArticle(store, code) !== undefined;

  rest.get(BASE, (request) => toAnswer(shoppingListOf(request), request));

  for (const [method, path, edit] of SHOPPING_LIST_EDITS) {
    rest.route<{ Params: { entryId?: string } }>({
      method,
      url: BASE + path,
      handler: (request) => {
        const list = shoppingListOf(request);
        edit(list, { body: request.body, entryId: request.params.entryId, now: store.now(), isProduct });
        list.lastModified = store.now();
        return toAnswer(list, request);
      },
    });
  }
}

const shoppingListOf = (request: FastifyRequest) =>
  listsOfCustomer(request).find(({ name }) => name === undefined) ?? createList(request);

function toAnswer(list: StoredList, request: FastifyRequest): ShoppingListAnswer {
  const describe = (entry: StoredEntry): ServerEntry => {
    const { id, quantity, checked = false, lastModified, name, unit, configs } = entry;
    const article = articleOf(request.server.store, entry);
    const subject = article ? { product: toProduct(article, request), ...configs } : { name, unit };
    return { id: String(id), quantity, checked, lastModified, ...subject };
  };
  const { id, lastModified, note = '', shareCode, entries } = list;
  const categories = categoriesOf(list, ListEntriesSortOrder.CatDesc, request, describe);
  return { list: { id, lastModified, productCount: entries.length, note, shareCode, categories } };
}
