import type { FastifyRequest } from 'fastify';
import { badRequest } from '../core/errors';
import { field, originOf } from '../core/request';
import { APP_LINK } from './layout';

const THIS_MACHINE = /^(localhost|127\.0\.0\.1)-(\d{1,5})$/;

/**
 * Where a page hands control back. An app in a desktop browser names itself in `deeplink` as "host-port".
 * Only the shop's own host and this machine are believed, or a link to the shop could lead anywhere.
 */
export function returnAddress(request: FastifyRequest, path: string): string {
  const deeplink = field(request.query, 'deeplink');
  if (deeplink === undefined) return APP_LINK + path;

  const { origin, hostname, port } = new URL(originOf(request));
  if (deeplink === `${hostname}-${port}`) return `${origin}/deeplink${path}`;
  if (THIS_MACHINE.test(deeplink)) return `${deeplink.replace(THIS_MACHINE, 'http://$1:$2')}/deeplink${path}`;
  throw badRequest('"deeplink" names a host that the shop does not return to.');
}
