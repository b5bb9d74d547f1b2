import { CardError, type Giftcard, GiftcardValidity } from '@app/cards/cards.model';
import type { FastifyRequest } from 'fastify';
import { languageOf, originOf } from '../core/request';
import { DAY } from '../core/time';
import { emojiUrl } from '../pictures/art';
import type { Store } from '../store';
import { sumOf } from './bookings';
import { MOST_WRONG_PINS, type StoredGiftcard } from './cards.model';

export const CURRENCY = 'CHF';
export const HIGHEST_BALANCE = 300_000;
const SOON = 30 * DAY;

export const findGiftcard = ({ cards }: Store, cardNr: string) =>
  cards.giftcards.find((card) => card.cardNr === cardNr);

export const isExpired = (store: Store, card: StoredGiftcard) => card.expiresAt <= store.now();

/** The type of error with which this PIN is refused, if it is. Wrong ones are counted until a right one comes. */
export function tryPin(card: StoredGiftcard, pin: string): string | undefined {
  if (card.wrongPins < MOST_WRONG_PINS) card.wrongPins = pin === card.pin ? 0 : card.wrongPins + 1;
  if (card.wrongPins >= MOST_WRONG_PINS) return CardError.TooManyFailedAttempts;
  return card.wrongPins ? CardError.InvalidPin : undefined;
}

function validityOf(store: Store, card: StoredGiftcard): string {
  if (isExpired(store, card)) return GiftcardValidity.Expired;
  return card.expiresAt - store.now() < SOON ? GiftcardValidity.ExpiresSoon : GiftcardValidity.Valid;
}

export function toGiftcard(request: FastifyRequest, card: StoredGiftcard, isLinked: boolean): Giftcard {
  const { cardNr, type, emoji, bookings } = card;
  const language = languageOf(request);
  const transactions = bookings.map(({ time, label, storeName, amount }, index) => ({
    date: new Date(time).toISOString(),
    type: label[language],
    storeName,
    amount,
    balanceValue: sumOf(bookings.slice(0, index + 1)),
    currency: CURRENCY,
  }));
  return {
    cardNr,
    cardNrFormatted: cardNr.replace(/\d{4}(?!$)/g, '$& '),
    name: card.name[language],
    type,
    balanceValue: sumOf(bookings),
    balanceCurrency: CURRENCY,
    balanceMax: HIGHEST_BALANCE,
    expirationDate: new Date(card.expiresAt).toISOString(),
    validityStatus: validityOf(request.server.store, card),
    isLinked,
    imageLogo: emoji && [{ format: 'default', usedFor: 'small', url: originOf(request) + emojiUrl(emoji) }],
    transactions: transactions.toReversed(),
  };
}
