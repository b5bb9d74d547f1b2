import { entriesOf } from '@app/lists/lists.model';
import type { MyListDetail, MyListsResponse } from '@app/lists/my-lists/my-lists.model';
import type { ShoppingListAnswer } from '@app/lists/shopping-list/shopping-list.model';
import type { TopProductsReply } from '@app/lists/top-products/top-products.model';
import type { FastifyInstance, InjectOptions } from 'fastify';
import { REST_BASE } from '../core/rest';
import { headersOf, shopLogin } from '../forms/forms.testing';
import type { StoredOrder } from '../orders/orders.model';
import { openShop } from '../testing';

async function customer(shop: FastifyInstance, name: string) {
  const headers = headersOf(await shopLogin(shop, name));
  return async <Reply>(method: InjectOptions['method'], path: string, payload?: object) => {
    const reply = await shop.inject({ method, url: REST_BASE + path, payload, headers });
    return { ...reply.json<Reply>(), status: reply.statusCode };
  };
}

it('answers another customer’s list like one that does not exist', async () => {
  const { shop } = await openShop();
  const luc = await customer(shop, 'luc+vin');
  expect(await luc('GET', '/lists/brunch')).toEqual(await luc('GET', '/lists/none'));
  expect((await luc('DELETE', '/lists/brunch/delete')).status).toBe(404);
  expect((await luc<MyListsResponse>('GET', '/lists')).lists).toEqual([]);
  expect((await luc<ShoppingListAnswer>('GET', '/lists/shoppinglist')).list.productCount).toBe(0);
});

it('does not merge equal entries, and adds nothing of a request that it refuses', async () => {
  const luc = await customer((await openShop()).shop, 'luc+vin');
  const add = (...entries: object[]) => luc<ShoppingListAnswer>('POST', '/lists/shoppinglist/add-entries', { entries });
  const salt = { name: 'Salz', quantity: 1 };
  await add(salt, { productId: '123', quantity: 2 });
  expect((await add(salt, { productId: 'none', quantity: 1 })).status).toBe(404);

  const { list } = await add(salt);
  expect(list.categories?.map(({ name, entries }) => [name, entries.length])).toEqual([
    ['Früchte & Gemüse', 1],
    ['Weitere', 2],
  ]);
});

it.each([
  ['/lists/add', 'x'.repeat(50), 200],
  ['/lists/add/', 'Grill', 200],
  ['/lists/add', 'x'.repeat(51), 400],
  ['/lists/add', '  ', 400],
])('%s with the name "%s" gets %i', async (path, name, status) => {
  const anna = await customer((await openShop()).shop, 'anna');
  expect((await anna('POST', path, { name })).status).toBe(status);
});

it.each([
  ['cannot be ordered', '1101'],
  ['needs an order of its own', '3051'],
])('keeps what %s on the list and out of its cart payload', async (_case, code) => {
  const anna = await customer((await openShop()).shop, 'anna');
  const entries = [{ productId: code, quantity: 1 }];
  const { list } = await anna<MyListDetail>('POST', '/lists/brunch/add-entries', { entries });
  expect(entriesOf(list).map(({ product }) => product.code)).toContain(code);
  expect(list.addListToCartPayload?.products.map(({ productId }) => productId)).not.toContain(code);
});

it('shows a shared list with its products, and its name as a text', async () => {
  const { shop } = await openShop();
  const anna = await customer(shop, 'anna');
  const { list } = await anna<MyListDetail>('PUT', '/lists/brunch/rename', { name: '<script>' });
  const { body } = await shop.inject(`/fr/@vemoch/app-vemo/shared/list/${list.shareCode}`);
  expect(body).toContain('Fraises');
  expect(body).not.toContain('<script');
});

it.each([
  ['myproducts/?rdeService=MY_ACCOUNT', ['1005', '123']],
  ['myproducts?sort=name-asc', ['123', '1005']],
])('counts %s from the customer’s own orders', async (path, codes) => {
  const { shop } = await openShop();
  const order = (customerId: string, quantities: Record<string, number>) =>
    ({ customerId, lines: Object.entries(quantities).map(([code, quantity]) => ({ code, quantity })) }) as StoredOrder;
  shop.store.storePurchases = [];
  shop.store.orders = [
    order('1000001', { 123: 3, 1005: 2 }),
    order('1000001', { 1005: 2 }),
    order('1000002', { 1003: 9 }),
  ];
  const anna = await customer(shop, 'anna');
  const { products } = await anna<TopProductsReply>('GET', `/products/listing/${path}`);
  expect(products?.map(({ code }) => code)).toEqual(codes);
});
