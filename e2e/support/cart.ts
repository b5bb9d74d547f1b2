import type { OAuthToken } from '@app/auth/auth.model';
import type { CartResponse, DeliveryDates } from '@app/cart/cart.model';
import { expect } from '@playwright/test';
import { type App, REST } from './app';
import { CUSTOMERS } from './login';

type Credentials = readonly [email: string, password: string];

const DEVICE = 'another-device';

/** A customer's cart in the shop, reached as from a second phone: the app knows nothing of it until it fetches. */
export async function cartInShop({ origin }: App, [username, password]: Credentials = CUSTOMERS.shop) {
  const form = { client_id: 'mobile', grant_type: 'password', username, password, device_id: DEVICE };
  const grant = await fetch(`${origin}/rest/oauth/token`, { method: 'POST', body: new URLSearchParams(form) });
  const { access_token } = (await grant.json()) as OAuthToken;

  async function call<T>(method: string, path: string, body?: object): Promise<T> {
    const headers = { authorization: `Bearer ${access_token}`, device_id: DEVICE, 'content-type': 'application/json' };
    const reply = await fetch(`${origin}${REST}${path}?sort=Category`, { method, headers, body: JSON.stringify(body) });
    expect(reply.ok, `${method} ${path}: ${await reply.clone().text()}`).toBe(true);
    return reply.json() as Promise<T>;
  }

  const read = async () => (await call<CartResponse>('GET', '/cart')).cart;

  return {
    read,

    /** By product code. */
    async quantities(): Promise<Record<string, number>> {
      const entries = (await read()).categories.flatMap((category) => category.entries);
      return Object.fromEntries(entries.map(({ product, quantity }) => [product.code, quantity]));
    },

    async put(quantities: Record<string, number>): Promise<void> {
      const products = Object.entries(quantities).map(([productId, quantity]) => ({ productId, quantity }));
      await call('POST', '/cart/fast-add', { products });
    },

    /** Chooses the customer's first address and the first slot at noon, which is never full. */
    async chooseDelivery(): Promise<void> {
      const { addresses } = await call<{ addresses: { id: string }[] }>('GET', '/account/addresses/shipping');
      await call('PUT', `/cart/delivery-address/set/${addresses[0]?.id}`, {});
      const { deliveryDateGroups } = await call<DeliveryDates>('GET', '/cart/delivery-dates');
      const slots = deliveryDateGroups.flatMap(({ deliveryDates }) => deliveryDates);
      const atNoon = slots.find(({ deliveryTime }) => deliveryTime.startsWith('12'));
      await call('PUT', `/cart/delivery-dates/set/${atNoon?.key}`, {});
    },
  };
}

/** Signs the first sample customer in, whose cart then holds these quantities by product code, ready to be paid. */
export async function signInWithCart(app: App, quantities: Record<string, number>) {
  const cart = await cartInShop(app);
  await cart.put(quantities);
  await cart.chooseDelivery();
  await app.signIn();
  await expect.poll(async () => (await app.state<{ emptyCart: boolean }>('cart')).emptyCart).toBe(false);
  return cart;
}
