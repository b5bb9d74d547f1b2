import type { FastifyInstance } from 'fastify';
import { onTestFinished } from 'vitest';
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
