/*
 * Serves the shop for development and reloads the open pages after a build. A file watcher remakes
 * the assets when texts change, esbuild rebuilds the phone bundle, and a child process rebuilds
 * the app. Both builds end in `reloadPages`, which writes an event to each response held in
 * `pages`.
 */
import { watch } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { join } from 'node:path';
import { context } from 'esbuild';
import { prepareAssets } from './lib/assets';
import { PHONE_BUNDLE, startAppBuild } from './lib/build';
import { ROOT } from './lib/files';
import { createDeskShop, listen, USUAL_PORT, welcome } from './lib/serve';

const RELOAD_PATH = '/live-reload';
const pages = new Set<ServerResponse>();
const reloadPages = () => pages.forEach((page) => page.write('data: reload\n\n'));

const refreshAssets = () => prepareAssets().forEach((fault) => console.warn(fault));
refreshAssets();

/** Watches anew after each edit: on Linux, Node 20 loses sight of a file once an editor has put another in its place. */
function watchTexts(): void {
  const watcher = watch(join(ROOT, 'src'), { recursive: true }, (_, path) => {
    if (!path?.endsWith('.texts.json')) return;
    watcher.close();
    watchTexts();
    // A file read in the middle of a save fails to parse. Uncaught, that error would end the whole
    // process; the next edit tries again.
    try {
      refreshAssets();
    } catch (halfWrittenFile) {
      console.warn(String(halfWrittenFile));
    }
  });
}
watchTexts();

const phone = await context({
  ...PHONE_BUNDLE,
  plugins: [{ name: 'reload', setup: (build) => build.onEnd(reloadPages) }],
});
await phone.watch();

const appBuild = startAppBuild('--watch', '--configuration', 'development');
appBuild.stdout.on('data', (output: Buffer) => {
  if (!output.includes('Output location')) return;
  console.log(`${new Date().toLocaleTimeString()} built`);
  reloadPages();
});
// The handlers that `keepMemory` sets turn SIGINT and SIGTERM into a normal exit, so this also
// runs on Ctrl+C.
process.on('exit', () => appBuild.kill());

const shop = await createDeskShop(`<script src="${RELOAD_PATH}.js"></script>`);
shop.get(`${RELOAD_PATH}.js`, (_request, reply) =>
  reply.type('text/javascript').send(`new EventSource('${RELOAD_PATH}').onmessage = () => location.reload();`),
);
shop.get(RELOAD_PATH, (_request, reply) => {
  // `hijack` keeps Fastify from ending the reply, which has to stay open for later events.
  const page = reply.hijack().raw;
  page.writeHead(200, { 'Content-Type': 'text/event-stream' }).flushHeaders();
  pages.add(page.on('close', () => pages.delete(page)));
});
welcome(await listen(shop, USUAL_PORT));
