import type { FastifyInstance } from 'fastify';
import { nothingHere } from './errors';
import { field, languageOf } from './request';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** The query parameters that a route takes more than once. */
    repeatable?: string[];
  }
}

export const REST_BASE = '/rest/v2/vemoathome';

/** What holds for every call under the REST base, whichever feature answers it. */
export function applyRestRules(rest: FastifyInstance): void {
  const parseJson = rest.getDefaultJsonParser('error', 'error');
  rest.removeAllContentTypeParsers();
  // The app names JSON as the content type of calls without a body, too.
  rest.addContentTypeParser<string>('application/json', { parseAs: 'string' }, (request, body, done) => {
    if (body) void parseJson(request, body, done);
    else done(null, undefined);
  });

  rest.addHook('onRequest', (request, reply, done) => {
    reply.header('Cache-Control', 'no-store');
    // Checked on every route, also where nothing reads them, so that a mistake of the app shows at once.
    const { repeatable = [] } = request.routeOptions.config;
    for (const name of Object.keys(request.query as object)) {
      if (!repeatable.includes(name)) field(request.query, name);
    }
    languageOf(request);
    done();
  });

  // Keeps unknown calls under these rules, and away from the app's page.
  rest.all('/*', nothingHere);
}
