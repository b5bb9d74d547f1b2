import { createHash } from 'node:crypto';
import type { Giftcard, GiftcardsResponse, RechargeStatus, ZelvoCard } from '@app/cards/cards.model';
import type { FastifyInstance } from 'fastify';
import { issueTemporaryToken } from '../auth/sessions';
import { REST_BASE } from '../core/rest';
import { headersOf, refresh, shopLogin } from '../forms/forms.testing';
import { openShop } from '../testing';
import { FREE_LOYALTY_CARD } from './samples.data';
import { CARD_AUTH_SECRET } from './staff-cards.routes';

const TOP_UP = '/account/digital-payment-card/load-with-';

let shop: FastifyInstance;

beforeEach(async () => void ({ shop } = await openShop()));

/** Posts when given a body. */
const callerWith =
  (headers = {}) =>
  async <T = { errorType?: string }>(path: string, payload?: object) =>
    (await shop.inject({ method: payload ? 'POST' : 'GET', url: REST_BASE + path, headers, payload })).json<T>();

const guest = callerWith();

async function member(customerId: string) {
  const token = await refresh(shop, issueTemporaryToken(shop.store, customerId, 'mobile-zelvo-id'), 'mobile-zelvo-id');
  return callerWith(headersOf(token));
}

it('blocks a gift card at the third wrong PIN in a row, also for the right one', async () => {
  const outcomes = [];
  for (const pin of ['0', '2580', '0', '0', '0', '2580']) {
    outcomes.push((await guest('/giftcards/validate-pin', { cardNr: '1600471100002018', pin })).errorType);
  }
  const [wrong, blocked] = ['GiftcardsInvalidPinError', 'GiftcardsTooManyFailedAttemptsError'];
  expect(outcomes).toEqual([wrong, undefined, wrong, wrong, blocked, blocked]);
});

it.each([
  ['1600471100002042', '7315', 'GiftcardsAlreadyLinkedCardError'],
  ['1600471100002075', '3508', 'GiftcardsWrongChannelIgnoredError'],
  ['1600471100002083', '8264', 'GiftcardsAddCardNotAllowedError'],
  ['1600000000000000', '0000', 'GiftcardsUnkownCardNumberError'],
])('refuses to link %s', async (cardNr, pin, errorType) => {
  expect(await guest('/giftcards/link', { card: { cardNr, pin } })).toMatchObject({ errorType });
});

it('exchanges points once for each code and within the limits, and every statement adds up', async () => {
  const call = await member('1000003');
  const { code, maxBlocks } = await call<RechargeStatus>(`${TOP_UP}zelvopoints-status`);
  const exchange = (nrBlocks: number) => call(`${TOP_UP}zelvopoints`, { code, nrBlocks });
  expect(await exchange(maxBlocks + 1)).toMatchObject({ errorType: 'DpcLimitError' });
  expect(await exchange(maxBlocks)).toMatchObject({ points: 280, status: 'NotEnoughPoints' });
  expect(await exchange(1)).toMatchObject({ errorType: 'DpcStatusOutdatedError' });

  const { transactions = [] } = await call<ZelvoCard>('/loyalty/zelvo');
  expect(transactions.reduce((sum, { points }) => sum + points, 0)).toBe(280);
  const paymentCard = (await call<GiftcardsResponse>('/giftcards', {})).cards?.at(-1);
  expect(paymentCard?.balanceValue).toBe(18_250);
  expect(paymentCard?.transactions?.[0]).toMatchObject({ amount: 14_000, balanceValue: 18_250 });
});

it('moves only what fits onto the payment card, only when told to, and only from one’s own card', async () => {
  const call = await member('1000004');
  const transfer = (executeTransfer: boolean, cardNr = '1600471100004014') =>
    call(`${TOP_UP}giftcard`, { cardNr, executeTransfer });
  const balances = async () =>
    (await call<{ cards: Giftcard[] }>('/giftcards', {})).cards.map((card) => card.balanceValue);

  expect(await transfer(true, '1600471100003016')).toMatchObject({ errorType: 'GiftcardsCardNotLinkedError' });
  expect(await transfer(false)).toMatchObject({
    isLimitedTransfer: true,
    transferAmount: 5000,
    sourceCardAmount: 8000,
  });
  expect(await balances()).toEqual([8000, 295_000]);
  await transfer(true);
  expect(await balances()).toEqual([3000, 300_000]);
  expect(await transfer(true)).toMatchObject({ errorType: 'GiftcardsTargetCardLimitReachedError' });
});

it('adds a free loyalty card to a shop login, which gets no code for it', async () => {
  const call = callerWith(headersOf(await shopLogin(shop, 'anna')));
  expect(await call('/loyalty/zelvo/add/2501010000038', {})).toMatchObject({ errorType: 'ZelvoAlreadyLinkedError' });
  await call(`/loyalty/zelvo/add/${FREE_LOYALTY_CARD}`, {});
  expect(await call('/account')).toMatchObject({ zelvo: FREE_LOYALTY_CARD });
  expect(await call('/device/medium', { uuid: 'phone' })).toMatchObject({ errorType: 'ZelvoIdRequiredError' });
});

it('checks the proof for a staff card, and names its copies when there are too many', async () => {
  const cardNr = 'CPP4711000202';
  const create = (secret: string) => {
    const cardAuthCode = createHash('sha256')
      .update(cardNr + secret)
      .digest('hex');
    return guest<{ additionalProperties?: unknown[] }>('/employee-discount-card/create', {
      cardNr,
      cardAuthCode,
      nickname: 'Phone',
    });
  };
  expect(await create('')).toMatchObject({ errorType: 'EdcOtherError' });
  expect((await create(CARD_AUTH_SECRET)).additionalProperties).toHaveLength(3);
});
