import { spawn } from 'node:child_process';
import type { AddressInfo } from 'node:net';
import type { FastifyInstance } from 'fastify';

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

export function welcome(address: string): void {
  console.log(`
  Vemo is running at ${address}

  as an Android phone   ${address}/?platform=android
  as a plain web page   ${address}/?platform=web
  the phone's controls  Alt+P, or the handle in its status bar
`);
  if (!process.stdout.isTTY) return;
  const opener = { darwin: 'open', win32: 'explorer' }[process.platform as string] ?? 'xdg-open';
  spawn(opener, [address], { stdio: 'ignore', detached: true })
    .on('error', () => console.log('  Open the address in a browser.'))
    .unref();
}
