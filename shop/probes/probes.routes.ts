import type { FastifyInstance } from 'fastify';

/** By which of the two still answers, the app tells a lockout from a broken connection. */
export function probeRoutes(web: FastifyInstance): void {
  web.get('/myip.json', (request) => ({ userip: request.ip }));
  web.get('/img/pixel.json', () => ({ reachable: true }));
}
