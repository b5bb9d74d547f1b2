import { createHash } from 'node:crypto';
import { CardError, type Success, type ZelvoCard, type ZelvoCode } from '@app/cards/cards.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { cardNumberOf } from '../auth/customer-numbers';
import { requireCustomer, sessionOf } from '../auth/sessions';
import { languageOf } from '../core/request';
import { sumOf } from './bookings';
import type { LoyaltyAccount } from './cards.model';
import { drawCode } from './codes';
import { hasZelvoId, loyaltyAccountOf, requireLoyaltyAccount, requireMember } from './loyalty';
import { refusal, textIn } from './refusals';

const CODE_VERSION = 2;

/** Whether the shop itself could have given out this number, which tells a card from a product's barcode. */
const isLoyaltyCard = (number: string) => /^\d{13}$/.test(number) && number === cardNumberOf(number.slice(5, 12));

function toZelvoCard(request: FastifyRequest, { zelvoId, bookings }: LoyaltyAccount): ZelvoCard {
  const transactions = bookings.map(({ time, label, storeName, amount }, index) => ({
    code: `T${index + 1}`,
    date: new Date(time).toISOString(),
    label: label[languageOf(request)],
    storeName,
    points: amount,
  }));
  return { zelvoId, points: sumOf(bookings), transactions: transactions.toReversed() };
}

export function loyaltyRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get('/loyalty/zelvo', (request) => toZelvoCard(request, requireLoyaltyAccount(request)));

  rest.post<{ Params: { number: string } }>('/loyalty/zelvo/add/:number', (request) => {
    const { number } = request.params;
    if (!sessionOf(request)) throw refusal(request, 'ZelvoSignInRequiredError');
    const { account } = requireCustomer(request);
    if (account.zelvo) throw refusal(request, 'ZelvoExistsError');
    if (!isLoyaltyCard(number)) throw refusal(request, 'ZelvoUnknownError');
    if (store.customers.some((other) => other.account.zelvo === number))
      throw refusal(request, 'ZelvoAlreadyLinkedError');
    account.zelvo = number;
    return toZelvoCard(request, loyaltyAccountOf(store, number));
  });

  rest.delete('/loyalty/zelvo/delete', (request): Success => {
    const { account } = requireCustomer(request);
    if (hasZelvoId(request)) throw refusal(request, CardError.CannotDeleteZelvo);
    account.zelvo = undefined;
    return { success: true };
  });

  rest.post('/device/medium', (request): Success => {
    requireMember(request).account.media.add(textIn(request.body, 'uuid'));
    return { success: true };
  });

  rest.post('/loyalty/zelvo/code', async (request): Promise<ZelvoCode> => {
    const { zelvoId, media } = requireMember(request).account;
    if (!media.has(textIn(request.body, 'uuid'))) throw refusal(request, 'MediumNotRegisteredError');

    const payload = `ZV${CODE_VERSION}:${zelvoId}`;
    const hash = createHash('sha256').update(payload).digest('hex').slice(0, 32);
    if (textIn(request.body, 'hash') === hash) return { hash, version: CODE_VERSION };
    const picture = { format: 'DataMatrix', options: 'forceSquare', scale: 12, addQuietZones: false } as const;
    return { hash, version: CODE_VERSION, datamatrixImage: await drawCode(payload, picture) };
  });
}
