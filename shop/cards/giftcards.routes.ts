import { CardError, type GiftcardsResponse, GiftcardType, type Success } from '@app/cards/cards.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { requireSession, sessionOf } from '../auth/sessions';
import { badRequest } from '../core/errors';
import type { StoredGiftcard } from './cards.model';
import { findGiftcard, isExpired, toGiftcard, tryPin } from './giftcards';
import { hasZelvoId, requireMember } from './loyalty';
import { refusal, textIn, valueIn } from './refusals';

function requireGiftcard(request: FastifyRequest, fields: unknown): StoredGiftcard {
  const card = findGiftcard(request.server.store, textIn(fields, 'cardNr'));
  if (!card) throw refusal(request, CardError.UnknownCardNumber);
  if (card.oddity === 'unknownType' || card.type === GiftcardType.DigitalPaymentCard) {
    throw refusal(request, CardError.UnknownCardType);
  }
  if (card.oddity === 'serviceDown') throw refusal(request, CardError.ServiceNotAvailable);
  return card;
}

function requireWithPin(request: FastifyRequest, fields: unknown): StoredGiftcard {
  const card = requireGiftcard(request, fields);
  const errorType = tryPin(card, textIn(fields, 'pin'));
  if (errorType) throw refusal(request, errorType);
  return card;
}

function cardsOfAccount(request: FastifyRequest, customerId: string): GiftcardsResponse {
  if (hasZelvoId(request)) requireMember(request);
  const owned = request.server.store.cards.giftcards.filter(({ owner }) => owner === customerId);
  const listed = owned.filter(({ oddity }) => oddity !== 'otherChannel');
  return {
    cards: listed.map((card) => toGiftcard(request, card, true)),
    furtherCardCount: owned.length - listed.length,
  };
}

/** A card whose PIN does not fit is left out, so that it cannot keep the others from being refreshed. */
function cardsOfGuest(request: FastifyRequest): GiftcardsResponse {
  const asked = valueIn(request.body, 'cards');
  if (!Array.isArray(asked) || !asked.length) throw badRequest('"cards" must name at least one card.');
  const cards = asked.flatMap((fields: unknown) => {
    const card = findGiftcard(request.server.store, textIn(fields, 'cardNr'));
    return card && !tryPin(card, textIn(fields, 'pin')) ? [toGiftcard(request, card, false)] : [];
  });
  return { cards, furtherCardCount: 0 };
}

export function giftcardRoutes(rest: FastifyInstance): void {
  rest.post('/giftcards', (request) => {
    const session = sessionOf(request);
    return session ? cardsOfAccount(request, session.customerId) : cardsOfGuest(request);
  });

  rest.post('/giftcards/validate-number', (request): Success => {
    if (isExpired(rest.store, requireGiftcard(request, request.body)))
      throw refusal(request, CardError.InvalidCardStatus);
    return { success: true };
  });

  rest.post('/giftcards/validate-pin', (request) => ({ cardNr: requireWithPin(request, request.body).cardNr }));

  rest.post('/giftcards/link', (request) => {
    const customerId = sessionOf(request)?.customerId;
    const card = requireWithPin(request, valueIn(request.body, 'card'));
    if (card.oddity === 'plasticOnly') throw refusal(request, CardError.AddCardNotAllowed);
    if (card.owner && card.owner !== customerId) throw refusal(request, CardError.AlreadyLinked);

    card.owner = customerId;
    if (card.oddity === 'otherChannel') {
      throw refusal(request, customerId ? CardError.WrongChannelLinked : CardError.WrongChannelIgnored);
    }
    return toGiftcard(request, card, customerId !== undefined);
  });

  rest.post('/giftcards/unlink', (request): Success => {
    const { customerId } = requireSession(request);
    const card = requireGiftcard(request, request.body);
    if (card.owner !== customerId) throw refusal(request, CardError.CardNotLinked);
    card.owner = undefined;
    return { success: true };
  });
}
