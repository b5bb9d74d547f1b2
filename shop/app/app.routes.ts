/*
 * Serves the app's page, its built files, the desk page, the phone script and the PDF reader.
 * Fixed paths have routes of their own; the wildcard sorts the rest into files, refusals and links
 * into the app, which get the same page as the root. That page is read from disk on each request,
 * so a build that finishes after the start shows up without a restart.
 */
import { readFile } from 'node:fs/promises';
import { resolve } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { PDF_READER_PATH } from '../../phone/phone.model';
import { ROOT } from '../../scripts/lib/files';
import { nothingHere } from '../core/errors';
import { originOf } from '../core/request';
import { addToHead, choosePlatform, phoneScript, settingsScript } from './app-page';

const FILE = /\.[a-z][a-z\d]{1,4}$/i;
/**
 * Fits main-AB12CD34.js, with eight characters between the last hyphen and the extension. The
 * lookahead keeps names under assets/ out even if they have that shape, so they are not cached for
 * a year.
 */
const HASHED_FILE = /^(?!assets\/).*-[\w-]{8}\.\w+$/;
/** A link into the app may end in a web address, and is still no file. */
const DEEP_LINK = /^(apps|deeplink)\//;
const REST = /^rest(\/|$)/;
const PDF_READER_DIR = resolve(ROOT, 'node_modules/pdfjs-dist/legacy/build');

const NOT_BUILT = `<!doctype html>
<html lang="en">
  <head><meta charset="utf-8" /><meta http-equiv="refresh" content="2" /><title>Vemo</title></head>
  <body><p>The app has not been built yet. This page turns into it as soon as it is.</p></body>
</html>`;

/** Takes every GET that no other feature has claimed. */
export async function appRoutes(web: FastifyInstance, distDir: string, headHtml: string): Promise<void> {
  const appDir = resolve(distDir, 'app/browser');
  await web.register(fastifyStatic, { serve: false, cacheControl: false, index: false, preCompressed: true });

  async function sendApp(request: FastifyRequest, reply: FastifyReply) {
    const head = settingsScript(originOf(request)) + phoneScript(choosePlatform(request, reply)) + headHtml;
    // A failed read becomes an empty string, which selects the 503 page below; that page reloads
    // itself every two seconds.
    const page = await readFile(resolve(appDir, 'index.html'), 'utf8').catch(() => '');
    reply.type('text/html; charset=utf-8').header('Cache-Control', 'no-store');
    return page ? reply.send(addToHead(page, head)) : reply.code(503).send(NOT_BUILT);
  }

  web.get('/', sendApp);
  web.get('/index.html', sendApp);
  web.get('/desk', async (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(await readFile(new URL('desk.html', import.meta.url))),
  );
  web.get('/phone/phone.js', (_request, reply) =>
    reply.header('Cache-Control', 'no-store').sendFile('phone.js', resolve(distDir, 'phone')),
  );
  for (const file of ['pdf.min.mjs', 'pdf.worker.min.mjs']) {
    web.get(PDF_READER_PATH + file, (_request, reply) => reply.sendFile(file, PDF_READER_DIR));
  }

  web.get<{ Params: { '*': string } }>('/*', (request, reply) => {
    const path = request.params['*'];
    if (FILE.test(path) && !DEEP_LINK.test(path)) {
      const caching = HASHED_FILE.test(path) ? 'public, max-age=31536000, immutable' : 'no-store';
      return reply.header('Cache-Control', caching).sendFile(path, appDir);
    }
    // This relies on nothingHere throwing, as sendApp would answer otherwise. A caller that does
    // not accept HTML gets a refusal instead of a page it cannot use.
    if (REST.test(path) || !request.headers.accept?.includes('text/html')) nothingHere();
    return sendApp(request, reply);
  });
}
