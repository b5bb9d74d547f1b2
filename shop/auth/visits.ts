import type { FastifyRequest } from 'fastify';
import { field } from '../core/request';
import { MINUTE } from '../core/time';
import type { Store } from '../store';
import type { Customer, Session, Visit } from './auth.model';
import { findCustomer } from './customers';
import { isAlive, newToken } from './sessions';

const VISIT_LIFE = 60 * MINUTE;

export function startVisit(store: Store, customer: Customer, session?: Session): Visit {
  const visit = { ticket: newToken(), customer, session, expiresAt: store.now() + VISIT_LIFE };
  store.visits.set(visit.ticket, visit);
  return visit;
}

export const claimsVisit = ({ query, body }: FastifyRequest) =>
  (field(body, 'ticket') ?? field(query, 'access_token')) !== undefined;

/** A visit begins with the app's access token in the address, and goes on with the ticket in a form. */
export function visitOf({ query, body, server: { store } }: FastifyRequest): Visit | undefined {
  const ticket = field(body, 'ticket');
  return ticket === undefined ? arrive(store, query) : resume(store, ticket);
}

/** An aged access token will do: the app renews its token when a REST call is refused, not before it opens a page. */
function arrive(store: Store, query: unknown): Visit | undefined {
  const session = [...store.sessions].find(({ accessToken }) => accessToken === field(query, 'access_token'));
  if (!session || session.deviceId !== field(query, 'device_id') || !isAlive(store, session)) return undefined;
  const customer = findCustomer(store, session.customerId);
  return customer && startVisit(store, customer, session);
}

function resume(store: Store, ticket: string): Visit | undefined {
  const visit = store.visits.get(ticket);
  if (!visit || store.now() >= visit.expiresAt || !store.customers.includes(visit.customer)) return undefined;
  return !visit.session || isAlive(store, visit.session) ? visit : undefined;
}

/** Shuts out whoever else has come in with a password that is no longer good. */
export function signOutOthers(store: Store, { customer, session }: Visit): void {
  const { customerId } = customer.account;
  for (const other of store.sessions) {
    if (other.customerId === customerId && other !== session) store.sessions.delete(other);
  }
  for (const [token, other] of store.temporaryTokens) {
    if (other.customerId === customerId) store.temporaryTokens.delete(token);
  }
  for (const [ticket, other] of store.visits) {
    if (other.customer === customer) store.visits.delete(ticket);
  }
}
