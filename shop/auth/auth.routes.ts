/*
 * Adds the session check to the REST routes and runs the token endpoint, which has its own body
 * parser and error format. A token request passes through grant, which checks the form fields and
 * then either renews a session or signs a customer in. Both ways return a Session, whose tokens
 * are renamed for the reply.
 */
import formbody from '@fastify/formbody';
import type { FastifyInstance } from 'fastify';
import { asShopError, badRequest, ShopError } from '../core/errors';
import { field } from '../core/request';
import type { Store } from '../store';
import { CLIENT_IDS, type Session } from './auth.model';
import { ACCESS_TOKEN_LIFE, renew, requireSession, sessionOf, signIn } from './sessions';

export function sessionRoutes(rest: FastifyInstance): void {
  // A bad token is refused on every REST route, also where a guest is welcome.
  rest.addHook('onRequest', (request, _reply, done) => {
    // The result is dropped; the call matters because it throws for a bad token and lets a request
    // without one pass.
    sessionOf(request);
    done();
  });

  rest.get('/knock-knock', () => ({ whoIsThere: rest.store.serverName }));
  // Deleting the session ends its access token and its refresh token together, since both are
  // looked up through it.
  rest.get('/oauth/revoke', (request) => ({ success: rest.store.sessions.delete(requireSession(request)) }));
}

/** The token endpoint speaks OAuth: a form comes in, and errors have their own shape. */
export async function tokenRoutes(web: FastifyInstance): Promise<void> {
  // With the default parsers gone, a JSON body is refused before the handler runs, and the error
  // handler answers in the OAuth shape.
  web.removeAllContentTypeParsers();
  await web.register(formbody);
  web.setErrorHandler((error, _request, reply) => {
    const { status, errorType, message } = asShopError(error);
    const type = errorType === 'ValidationError' ? 'invalid_request' : errorType;
    // OAuth gives all refusals one status, and allows no double quotes in their description.
    reply.code(status < 500 ? 400 : status).send({ error: type, error_description: message.replaceAll('"', "'") });
  });
  // Set before the body is parsed, so that refusals carry these headers as well.
  web.addHook('onRequest', (_request, reply, done) => {
    reply.headers({ 'Cache-Control': 'no-store', Pragma: 'no-cache' });
    done();
  });

  web.post('/rest/oauth/token', (request) => {
    const { accessToken, refreshToken } = grant(web.store, request.body);
    // The lifetime is kept in milliseconds and sent in seconds: 15 minutes become 900.
    return {
      access_token: accessToken,
      refresh_token: refreshToken,
      token_type: 'bearer',
      expires_in: ACCESS_TOKEN_LIFE / 1000,
    };
  });
}

function grant(store: Store, form: unknown): Session {
  // An empty value counts as missing.
  const required = (name: string) => {
    const value = field(form, name);
    if (!value) throw badRequest(`"${name}" is missing.`);
    return value;
  };
  const clientId = CLIENT_IDS.find((id) => id === required('client_id'));
  if (!clientId) throw new ShopError(400, 'invalid_client', 'The client is unknown.');
  const client = { clientId, deviceId: required('device_id') };

  const type = required('grant_type');
  if (type === 'refresh_token') return renew(store, required('refresh_token'), client);
  if (type !== 'password') throw new ShopError(400, 'unsupported_grant_type', 'The grant is unknown.');
  // Checked after the refresh branch, because both clients may renew but only the shop login may
  // send a password.
  if (clientId !== 'mobile') throw new ShopError(400, 'unauthorized_client', 'This client cannot use this grant.');
  return signIn(store, required('username'), required('password'), client);
}
