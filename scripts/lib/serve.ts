import { spawn } from 'node:child_process';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { createShop } from '../../shop/shop';
import { DIST } from './build';
import { ROOT } from './files';
import { keepMemory } from './shop-memory';

export const USUAL_PORT = Number(process.env['PORT'] ?? 8100);

/** Takes the next free port when the wanted one is taken; 0 asks for any. Returns the address. */
export async function listen(shop: FastifyInstance, port: number): Promise<string> {
  try {
    await shop.listen({ port, host: 'localhost' });
    return `http://localhost:${(shop.server.address() as AddressInfo).port}`;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return listen(shop, port + 1);
  }
}

/** The shop of `npm start` and `npm run dev`, which follows their flags and remembers from one run to the next. */
export async function createDeskShop(headHtml?: string): Promise<FastifyInstance> {
  const shop = await createShop({ distDir: DIST, headHtml });
  shop.store.hasCrisisNotice = process.argv.includes('--crisis');
  keepMemory(shop, join(ROOT, '.shop-memory'), { fresh: process.argv.includes('--fresh') });
  return shop;
}

export function welcome(address: string): void {
  console.log(`
  Vemo is running at ${address}/desk

  without the frame     ${address}/   (Alt+P opens the phone's controls)
  as an Android phone   ${address}/?platform=android
  as a plain web page   ${address}/?platform=web
`);
  if (!process.stdout.isTTY) return;
  const opener = { darwin: 'open', win32: 'explorer' }[process.platform as string] ?? 'xdg-open';
  spawn(opener, [`${address}/desk`], { stdio: 'ignore', detached: true })
    .on('error', () => console.log('  Open the address in a browser.'))
    .unref();
}
