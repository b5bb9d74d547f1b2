/*
 * Takes in what the app reports over three paths, turns each request into findings with the
 * readers, and has `keepReport` number and time them in the store. The phone's drawer then reads
 * that shared list back.
 */
import type { FastifyInstance } from 'fastify';
import { queryNumber } from '../core/request';
import { keepReport, readAttachment, readConversion, readEnvelope } from './reports';

const CONVERSION_PATH = '/ddm/fls/z/';
const BODY_LIMIT = 20 * 1024 * 1024;

/** Stands in for the tracking and crash-report services, and shows the simulated phone what they were told. */
export function reportRoutes(web: FastifyInstance): void {
  const { store } = web;
  // With the built-in parsers gone, the catch-all below handles JSON and multipart alike, so the
  // readers get the body as a string.
  web.removeAllContentTypeParsers();
  web.addContentTypeParser('*', { parseAs: 'buffer', bodyLimit: BODY_LIMIT }, (_request, body, done) =>
    done(null, body.toString()),
  );

  // The raw URL is sliced because its values must stay percent-encoded until the pairs are split:
  // `u2=a%3Bb` is one pair.
  web.get(`${CONVERSION_PATH}*`, (request, reply) => {
    keepReport(store, readConversion(request.url.slice(CONVERSION_PATH.length)));
    return reply.header('Cache-Control', 'no-store').send({});
  });

  web.post<{ Body?: string }>('/api/1/envelope/', ({ body = '' }) => {
    for (const crash of readEnvelope(body)) keepReport(store, crash);
    return {};
  });

  web.post<{ Params: { id: string }; Body?: string }>('/api/1/events/:id/attachments/', ({ params, body = '' }) => {
    keepReport(store, readAttachment(params.id, body));
    return {};
  });

  web.get('/phone/reports', (request) => {
    const since = queryNumber(request, 'since', 0);
    return { reports: store.reports.filter(({ time }) => time >= since) };
  });
}
