import type { FastifyInstance } from 'fastify';

const LONGEST_SLEEP_MS = 200_000;

const schema = {
  params: { type: 'object', properties: { status: { type: 'integer', minimum: 200, maximum: 599 } } },
  querystring: {
    type: 'object',
    properties: { sleep: { type: 'integer', minimum: 0, maximum: LONGEST_SLEEP_MS, default: 0 } },
  },
};

/** For the app's developer page: answers with the status it is asked for, after `sleep` milliseconds. */
export function statusRoutes(web: FastifyInstance): void {
  web.get<{ Params: { status: number }; Querystring: { sleep: number } }>(
    '/status/:status',
    { schema },
    ({ params: { status }, query: { sleep } }, reply) => {
      const timer = setTimeout(() => void reply.code(status).send({ code: status }), sleep);
      // A timer for a caller who has hung up would keep the process from ending.
      reply.raw.once('close', () => clearTimeout(timer));
    },
  );
}
