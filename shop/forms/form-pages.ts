import { LANGUAGE_CODES, type Language } from '@app/shell/i18n/i18n.model';
import formbody from '@fastify/formbody';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Visit } from '../auth/auth.model';
import { visitOf } from '../auth/visits';
import { field } from '../core/request';
import { type Page, sendPage } from '../pages/layout';
import type { Store } from '../store';

/** One request for a page with forms. */
export interface Call {
  request: FastifyRequest;
  store: Store;
  language: Language;
  /** The page's own address without any token: where its forms post to. */
  address: string;
  visit?: Visit;
}

/** A page to show, or the address to go on to. */
export type Answer = Page | string;

/** @param kept The parameters of the query that outlive a post. */
export async function serveFormPages(
  web: FastifyInstance,
  path: string,
  kept: string[],
  answer: (call: Call) => Answer,
): Promise<void> {
  web.removeAllContentTypeParsers();
  await web.register(formbody);
  // These pages are opened with a token in their address, and show personal data.
  web.addHook('onRequest', (_request, reply, done) => {
    reply.headers({ 'Cache-Control': 'no-store', 'Referrer-Policy': 'no-referrer' });
    done();
  });

  for (const language of LANGUAGE_CODES) {
    const url = `/${language}${path}`;
    web.route({
      method: ['GET', 'POST'],
      url,
      handler: (request, reply) => {
        const address = `${url}?${queryOf(request, kept)}`;
        const next = answer({ request, store: web.store, language, address, visit: visitOf(request) });
        return typeof next === 'string' ? reply.redirect(next, 303) : sendPage(reply, next);
      },
    });
  }
}

export function queryOf(request: FastifyRequest, names: string[], changes: Record<string, string> = {}): string {
  const query = new URLSearchParams();
  for (const name of names) {
    const value = changes[name] ?? field(request.query, name);
    if (value !== undefined) query.set(name, value);
  }
  return query.toString();
}
