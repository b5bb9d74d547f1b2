import {
  type AccountDigitalPaymentCardLoadWithGiftcardResponse,
  CardError,
  DigitalPaymentCardRechargeStatus as Status,
  GiftcardType,
  type RechargeStatus,
} from '@app/cards/cards.model';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { badRequest } from '../core/errors';
import { swissTime } from '../core/time';
import { booking, LABELS, sumOf } from './bookings';
import { CURRENCY, findGiftcard, HIGHEST_BALANCE, isExpired } from './giftcards';
import { requireMember } from './loyalty';
import { refusal, textIn, valueIn } from './refusals';

const PATH = '/account/digital-payment-card';
const POINTS_PER_BLOCK = 1000;
const AMOUNT_PER_BLOCK = 1000;
const DAILY_LIMIT = 20_000;
const YEARLY_LIMIT = 100_000;

function statusOf(request: FastifyRequest): RechargeStatus {
  const { account, paymentCard } = requireMember(request);
  const today = swissTime(request.server.store.now()).date;
  const exchangedIn = (period: string) =>
    sumOf(account.exchanges.filter(({ time }) => swissTime(time).date.startsWith(period)));
  const points = sumOf(account.bookings);
  const balance = sumOf(paymentCard.bookings);
  const leftThisYear = YEARLY_LIMIT - exchangedIn(today.slice(0, 4));

  const limits: [Status, blocks: number][] = [
    [Status.YearlyLimitReached, leftThisYear / AMOUNT_PER_BLOCK],
    [Status.DigitalPaymentCardLimitReached, (HIGHEST_BALANCE - balance) / AMOUNT_PER_BLOCK],
    [Status.DailyLimitReached, (DAILY_LIMIT - exchangedIn(today)) / AMOUNT_PER_BLOCK],
    [Status.NotEnoughPoints, points / POINTS_PER_BLOCK],
  ];
  return {
    status: limits.find(([, blocks]) => blocks < 1)?.[0] ?? Status.Possible,
    // Good for one exchange, so that a request which is sent twice is carried out once.
    code: `exchange-${account.exchanges.length + 1}`,
    points,
    pointsPerBlock: POINTS_PER_BLOCK,
    amountPerBlock: AMOUNT_PER_BLOCK,
    maxBlocks: Math.floor(Math.min(...limits.map(([, blocks]) => blocks))),
    exchangableAmountFromYearlyLimit: leftThisYear,
    digitalPaymentCardBalance: balance,
    digitalPaymentCardBalanceMax: HIGHEST_BALANCE,
    currency: CURRENCY,
  };
}

export function topUpRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get(`${PATH}/load-with-zelvopoints-status`, statusOf);

  rest.post(`${PATH}/load-with-zelvopoints`, (request) => {
    const { code, maxBlocks } = statusOf(request);
    const blocks = valueIn(request.body, 'nrBlocks');
    if (typeof blocks !== 'number' || !Number.isInteger(blocks) || blocks < 1)
      throw badRequest('"nrBlocks" must be at least 1.');
    if (textIn(request.body, 'code') !== code) throw refusal(request, 'DpcStatusOutdatedError');
    if (blocks > maxBlocks) throw refusal(request, 'DpcLimitError');

    const { account, paymentCard } = requireMember(request);
    const [time, amount] = [store.now(), blocks * AMOUNT_PER_BLOCK];
    account.exchanges.push({ time, amount });
    account.bookings.push(booking(time, LABELS.pointsOut, -blocks * POINTS_PER_BLOCK));
    paymentCard.bookings.push(booking(time, LABELS.pointsIn, amount));
    return statusOf(request);
  });

  rest.post(`${PATH}/load-with-giftcard`, (request): AccountDigitalPaymentCardLoadWithGiftcardResponse => {
    const { paymentCard } = requireMember(request);
    const source = findGiftcard(store, textIn(request.body, 'cardNr'));
    if (!source || source.owner !== paymentCard.owner) throw refusal(request, CardError.CardNotLinked);
    const sourceCardAmount = sumOf(source.bookings);
    const isMovable = source !== paymentCard && source.type !== GiftcardType.GiftcardChannel && !source.oddity;
    if (!isMovable || !sourceCardAmount || isExpired(store, source))
      throw refusal(request, CardError.InvalidCardStatus);

    const transferAmount = Math.min(sourceCardAmount, HIGHEST_BALANCE - sumOf(paymentCard.bookings));
    if (!transferAmount) throw refusal(request, CardError.TargetCardLimitReached);
    if (valueIn(request.body, 'executeTransfer') === true) {
      source.bookings.push(booking(store.now(), LABELS.transfer, -transferAmount));
      paymentCard.bookings.push(booking(store.now(), LABELS.transfer, transferAmount));
    }
    const isLimitedTransfer = transferAmount < sourceCardAmount;
    return { isLimitedTransfer, transferAmount, sourceCardAmount, transferCurrency: CURRENCY };
  });
}
