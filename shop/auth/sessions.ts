import { randomBytes } from 'node:crypto';
import { EXPIRED_REFRESH_TOKEN, LoginRefusal, LoginType } from '@app/auth/auth.model';
import { RestErrorType } from '@app/core/http/rest-error.model';
import type { FastifyRequest } from 'fastify';
import { ShopError } from '../core/errors';
import { DAY, MINUTE } from '../core/time';
import type { Store } from '../store';
import type { ClientId, Customer, Session } from './auth.model';
import { authenticate, findCustomer } from './customers';

export const ACCESS_TOKEN_LIFE = 15 * MINUTE;
const REFRESH_TOKEN_LIFE = 90 * DAY;
const TEMPORARY_TOKEN_LIFE = 5 * MINUTE;

type Client = Pick<Session, 'clientId' | 'deviceId'>;

/** Only characters that pass through a return address unencoded. */
export const newToken = () => randomBytes(24).toString('base64url');

const refusedGrant = (message: string, type = 'invalid_grant') => new ShopError(400, type, message);
const accessDenied = (message: string) => new ShopError(401, RestErrorType.AccessDenied, message);

function startSession(store: Store, customerId: string, client: Client): Session {
  const session = { ...client, customerId, accessToken: newToken(), refreshToken: newToken(), renewedAt: store.now() };
  store.sessions.add(session);
  return session;
}

export const isAlive = (store: Store, session: Session) =>
  store.sessions.has(session) && store.now() < session.renewedAt + REFRESH_TOKEN_LIFE;

export function signIn(store: Store, email: string, password: string, client: Client): Session {
  const customer = authenticate(store, LoginType.Shop, email, password);
  // The password comes first: only its owner may learn the state of an account.
  if (!customer) throw refusedGrant('Bad credentials');
  if (customer.blocked) throw refusedGrant('The account is blocked', LoginRefusal.Blocked);
  if (customer.logins.ZelvoId) {
    throw refusedGrant('The account signs in with its loyalty id', LoginRefusal.LinkedToZelvoId);
  }
  return startSession(store, customer.account.customerId, client);
}

/** What a web page hands back to the app after a sign-in; `renew` exchanges it, once. */
export function issueTemporaryToken(store: Store, customerId: string, clientId: ClientId): string {
  const token = newToken();
  store.temporaryTokens.set(token, { customerId, clientId, expiresAt: store.now() + TEMPORARY_TOKEN_LIFE });
  return token;
}

export function renew(store: Store, token: string, client: Client): Session {
  const temporary = store.temporaryTokens.get(token);
  store.temporaryTokens.delete(token);
  if (temporary?.clientId === client.clientId && store.now() < temporary.expiresAt) {
    return startSession(store, temporary.customerId, client);
  }

  const session = [...store.sessions].find(({ refreshToken }) => refreshToken === token);
  if (session?.clientId !== client.clientId || session.deviceId !== client.deviceId) {
    throw refusedGrant('Invalid refresh token');
  }
  if (!isAlive(store, session)) throw refusedGrant(EXPIRED_REFRESH_TOKEN);
  // The refresh token stays, so that an answer lost on its way does not sign the customer out.
  return Object.assign(session, { accessToken: newToken(), renewedAt: store.now() });
}

/** Nothing for a guest. A bad token is refused, not taken for a guest's call, or the app would never renew it. */
export function sessionOf({ headers, server: { store } }: FastifyRequest): Session | undefined {
  if (headers.authorization === undefined) return undefined;
  const sentToken = /^bearer (.+)/i.exec(headers.authorization ?? '')?.[1];
  const session = [...store.sessions].find(({ accessToken }) => accessToken === sentToken);
  if (!session || store.now() >= session.renewedAt + ACCESS_TOKEN_LIFE) {
    throw accessDenied('The access token is unknown or has expired.');
  }
  if (session.deviceId !== headers['device_id']) {
    throw new ShopError(401, 'InvalidDeviceIdError', 'The access token belongs to another device.');
  }
  return session;
}

/** Nothing for a guest, nor for a customer behind the shop login, which does not open the loyalty card. */
export function loyaltyCustomerId(request: FastifyRequest): string | undefined {
  const session = sessionOf(request);
  return session?.clientId === 'mobile-zelvo-id' ? session.customerId : undefined;
}

export function requireSession(request: FastifyRequest): Session {
  const session = sessionOf(request);
  if (!session) throw accessDenied('This needs a sign-in.');
  return session;
}

/** A session can outlive its customer, whose loyalty id has been linked to a shop account meanwhile. */
export function requireCustomer(request: FastifyRequest): Customer {
  const customer = findCustomer(request.server.store, requireSession(request).customerId);
  if (!customer) throw new ShopError(400, RestErrorType.UsernameNotFound, 'The account no longer exists.');
  return customer;
}
