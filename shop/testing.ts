import type { FastifyInstance } from 'fastify';
import { onTestFinished } from 'vitest';
import type { ClientId } from './auth/auth.model';
import { issueTemporaryToken, renew } from './auth/sessions';
import { REST_BASE } from './core/rest';
import { createShop } from './shop';

/** A fresh shop for one test, with a clock that moves only when told to. */
export async function openShop(options: { distDir?: string; headHtml?: string } = {}) {
  const clock = { time: Date.UTC(2030, 4, 15) };
  const shop = await createShop({ distDir: '/not-built', now: () => clock.time, ...options });
  onTestFinished(() => shop.close());
  return { shop, clock };
}

/** A GET as the app sends it, content type included. */
export const getRest = (shop: FastifyInstance, path: string, headers: Record<string, string> = {}) =>
  shop.inject({ url: REST_BASE + path, headers: { 'content-type': 'application/json', ...headers } });

/** Calls in a new session of this customer, who comes in with the loyalty id unless another door is named. */
export function callerOf(shop: FastifyInstance, customerId: string, clientId: ClientId = 'mobile-zelvo-id') {
  const client = { clientId, deviceId: 'phone' };
  const { accessToken } = renew(shop.store, issueTemporaryToken(shop.store, customerId, clientId), client);
  const headers = { authorization: `Bearer ${accessToken}`, device_id: client.deviceId };
  return {
    get: async <T>(path: string) => (await getRest(shop, path, headers)).json<T>(),
    send: (method: 'GET' | 'POST' | 'PUT', path: string, body?: object) =>
      shop.inject({ method, url: REST_BASE + path, headers, body }),
  };
}
