import { entriesOf, ListEntriesSortOrder } from '@app/lists/lists.model';
import { ListsSortOrder, type MyListDetail, type MyListsResponse } from '@app/lists/my-lists/my-lists.model';
import { ProductType } from '@app/product/product.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { isOrderable } from '../catalogue/availability';
import { findArticle, requireArticle } from '../catalogue/catalogue';
import { toProduct } from '../catalogue/product-record';
import { badRequest, notFound } from '../core/errors';
import { say } from '../core/language';
import { pageOf } from '../core/paging';
import { field, languageOf, queryChoice } from '../core/request';
import { append, entriesIn, fieldOf, productIn, quantityIn, requireEntry } from './entry-fields';
import { categoriesOf, createList, listsOfCustomer } from './lists';
import type { StoredList } from './lists.model';

const LONGEST_NAME = 50;

/* The app shows these as they are. */
const NO_SUCH_LIST = say(
  'Diese Liste gibt es nicht mehr.',
  'Cette liste n’existe plus.',
  'Questa lista non esiste più.',
  'This list no longer exists.',
);
const BAD_NAME = say(
  `Gib der Liste einen Namen mit höchstens ${LONGEST_NAME} Zeichen.`,
  `Donnez à la liste un nom de ${LONGEST_NAME} caractères au maximum.`,
  `Dai alla lista un nome di al massimo ${LONGEST_NAME} caratteri.`,
  `Please give the list a name of up to ${LONGEST_NAME} characters.`,
);

type Request = FastifyRequest<{ Params: { listId: string; item?: string } }>;
type Edit = (list: StoredList, request: Request) => unknown;

const EDITS: [method: 'POST' | 'PUT' | 'DELETE', path: string, edit: Edit][] = [
  ['PUT', '/rename', (list, request) => (list.name = nameIn(request))],
  ['POST', '/add-entries', addProducts],
  ['PUT', '/update-entries', setQuantities],
  ['DELETE', '/delete-entry/:item', deleteEntry],
  ['DELETE', '/delete-product/:item', deleteProduct],
  ['DELETE', '/delete-all-entries', (list) => (list.entries = [])],
];

export function namedListRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get('/lists', toOverview);
  rest.get('/lists/:listId', (request: Request) => toDetail(requireList(request), request));
  for (const url of ['/lists/add', '/lists/add/']) {
    rest.post(url, (request) => toDetail(createList(request, nameIn(request)), request));
  }

  rest.delete('/lists/:listId/delete', (request: Request) => {
    store.lists.splice(store.lists.indexOf(requireList(request)), 1);
    return toOverview(request);
  });

  for (const [method, path, edit] of EDITS) {
    const handler = (request: Request) => {
      const list = requireList(request);
      edit(list, request);
      list.lastModified = store.now();
      return toDetail(list, request);
    };
    rest.route({ method, url: `/lists/:listId${path}`, handler });
  }
}

const namedListsOf = (request: FastifyRequest) => listsOfCustomer(request).filter(({ name }) => name !== undefined);

/** Another customer's list is answered like one that does not exist. */
function requireList(request: Request): StoredList {
  const list = namedListsOf(request).find(({ id }) => id === request.params.listId);
  if (!list) throw notFound(NO_SUCH_LIST[languageOf(request)]);
  return list;
}

function nameIn(request: FastifyRequest): string {
  const name = fieldOf(request.body, 'name');
  if (typeof name === 'string' && name.trim() && name.length <= LONGEST_NAME) return name.trim();
  throw badRequest(BAD_NAME[languageOf(request)]);
}

function addProducts(list: StoredList, { body, server: { store } }: Request): void {
  const isProduct = (code: string) => findArticle(store, code) !== undefined;
  const added = entriesIn(body).map((fields) => ({ ...productIn(fields, isProduct), quantity: quantityIn(fields, 1) }));
  append(list, added, store.now());
}

/** A quantity of 0 takes the entry off the list. */
function setQuantities(list: StoredList, { body }: Request): void {
  const updates = entriesIn(body).map((fields) => ({
    entry: requireEntry(list, fields['entryId']),
    quantity: quantityIn(fields, 0),
  }));
  for (const { entry, quantity } of updates) entry.quantity = quantity;
  list.entries = list.entries.filter(({ quantity }) => quantity > 0);
}

function deleteEntry(list: StoredList, { params }: Request): void {
  list.entries.splice(list.entries.indexOf(requireEntry(list, params.item)), 1);
}

function deleteProduct(list: StoredList, { params }: Request): void {
  list.entries = list.entries.filter(({ productCode }) => productCode !== params.item);
}

const sortIn = <Sort extends string>(request: FastifyRequest, orders: Record<Sort, Sort>, usual: Sort) =>
  field(request.query, 'sort') ? queryChoice(request, 'sort', orders) : usual;

const toRow = ({ id, name = '', lastModified, entries }: StoredList) => ({
  id,
  name,
  lastModified,
  productCount: entries.length,
});

function toOverview(request: FastifyRequest): MyListsResponse {
  const sort = sortIn<ListsSortOrder>(request, ListsSortOrder, ListsSortOrder.DateDesc);
  const productId = field(request.query, 'productId');
  const rows = namedListsOf(request).map((list) => ({
    ...toRow(list),
    containsProduct: productId ? list.entries.some(({ productCode }) => productCode === productId) : undefined,
  }));
  const inOrder =
    sort === ListsSortOrder.NameAsc
      ? rows.toSorted((a, b) => a.name.localeCompare(b.name, languageOf(request)))
      : rows.toReversed().sort((a, b) => b.lastModified - a.lastModified);
  const { items: lists, pagination } = pageOf(inOrder, request);
  return { lists, pagination: { ...pagination, sort } };
}

function toDetail(list: StoredList, request: FastifyRequest): MyListDetail {
  const { store } = request.server;
  const sort = sortIn<ListEntriesSortOrder>(request, ListEntriesSortOrder, ListEntriesSortOrder.DateDesc);
  const categories = categoriesOf(list, sort, request, ({ id, quantity, productCode = '', configs }) => ({
    id,
    quantity,
    product: toProduct(requireArticle(store, productCode), request),
    ...configs,
  }));
  const orderable = entriesOf({ categories }).filter(({ product }) => isOrderable(requireArticle(store, product.code)));
  // The cart refuses wines of the wine fair beside anything else, and the app names what is left out.
  const ordinary = orderable.filter(({ product }) => product.productType !== ProductType.WINEFAIR);
  const products = (ordinary.length ? ordinary : orderable).map(({ product, quantity }) => ({
    productId: product.code,
    quantity,
  }));
  const addListToCartPayload = products.length ? { products } : undefined;
  // The app never asks for a second page, so a list always comes whole. Its next request repeats these values.
  const pagination = { currentPage: 0, pageSize: 999, totalPages: 1, totalResults: list.entries.length, sort };
  return { list: { ...toRow(list), shareCode: list.shareCode, categories, addListToCartPayload }, pagination };
}
