import type { FastifyRequest } from 'fastify';
import { requireCustomer, sessionOf } from '../auth/sessions';
import { progressOf } from '../orders/progress';
import type { Store } from '../store';
import { booking, LABELS } from './bookings';
import type { LoyaltyAccount } from './cards.model';
import { findGiftcard } from './giftcards';
import { newPaymentCard } from './payment-card';
import { refusal } from './refusals';

const WELCOME_POINTS = 250;

export const hasZelvoId = (request: FastifyRequest) => sessionOf(request)?.clientId === 'mobile-zelvo-id';

/** Every valid number is a card, which starts with the welcome bonus. */
export function loyaltyAccountOf(store: Store, zelvoId: string): LoyaltyAccount {
  const account = store.cards.loyalty.get(zelvoId) ?? {
    zelvoId,
    bookings: [booking(store.now(), LABELS.welcome, WELCOME_POINTS)],
    exchanges: [],
    media: new Set<string>(),
  };
  store.cards.loyalty.set(zelvoId, account);
  return account;
}

export function requireLoyaltyAccount(request: FastifyRequest): LoyaltyAccount {
  const { store } = request.server;
  const { zelvo, customerId } = requireCustomer(request).account;
  if (!zelvo) throw refusal(request, 'ZelvoMissingError');
  const account = loyaltyAccountOf(store, zelvo);
  creditDeliveries(store, customerId, account);
  return account;
}

/** The points for an order are credited once it is delivered, when the card is next asked for. */
function creditDeliveries(store: Store, customerId: string, { bookings }: LoyaltyAccount): void {
  for (const order of store.orders.filter((each) => each.customerId === customerId)) {
    if (!order.pointsDue || progressOf(order, store.now()) !== 'completed') continue;
    bookings.push(booking(store.now(), LABELS.purchase, order.pointsDue, 'vemo@home'));
    order.pointsDue = undefined;
  }
}

/** What only a sign-in with the loyalty id may touch. The payment card follows the loyalty card to a linked account. */
export function requireMember(request: FastifyRequest) {
  const { store } = request.server;
  const account = requireLoyaltyAccount(request);
  if (!hasZelvoId(request)) throw refusal(request, 'ZelvoIdRequiredError');

  const fresh = newPaymentCard(account.zelvoId, store.now());
  const paymentCard = findGiftcard(store, fresh.cardNr) ?? fresh;
  if (paymentCard === fresh) store.cards.giftcards.push(fresh);
  paymentCard.owner = requireCustomer(request).account.customerId;
  return { account, paymentCard };
}
