/*
 * Tests the stamp passes through the routes of an open shop, with purchases fed straight into
 * `collectStamps`. `signedIn` opens the shop for a customer and returns helpers that fetch afresh
 * on every call, so each expectation sees the current state. Mara brings the sample data, while
 * Giulia begins without stamps or rewards and can be counted from zero.
 */
import type { DcListResponse } from '@app/coupons/coupons.model';
import {
  type Dsp,
  DspLevelDisplayType,
  type DspListResponse,
  type DspRewardsResponse,
  DspRewardType,
  DspRewardValidityStatus,
  DspStatus,
  DspValidityStatus,
} from '@app/stamp-passes/stamp-passes.model';
import { callerOf, openShop } from '../testing';
import { PASSES } from './passes.data';
import { collectStamps, takeBackStamps } from './stamp-books';

const MARA = '1000003';
const GIULIA = '1000004';
/**
 * Counts for COFFEE by its category, and for KITCHEN because that pass takes any article.
 */
const COFFEE_BEANS = '2009';

async function signedIn(customerId: string, clientId?: 'mobile') {
  const { shop } = await openShop();
  const { get, send } = callerOf(shop, customerId, clientId);
  const passes = async () => (await get<DspListResponse>('/dsp?sort=Relevance')).dsp ?? [];
  return {
    shop,
    get,
    send,
    passes,
    pass: async (code: string) => (await passes()).find((pass) => pass.code === code),
    rewards: async () => (await get<DspRewardsResponse>('/dsp/rewards')).rewards ?? [],
    // `total` is in hundredths of a franc, so the default is 10 francs. COFFEE looks at the
    // quantity alone, KITCHEN at the total alone. The stamps gained are returned, ready for
    // `takeBackStamps`.
    buy: (quantity: number, total = 1000) =>
      collectStamps(shop.store, { customerId, lines: [{ code: COFFEE_BEANS, quantity, total }] }),
  };
}

/**
 * Gives one text per level, such as `Active 6`, and `undefined` if the pass isn't in the list.
 */
const progressOf = (pass?: Dsp) => pass?.levels?.map(({ status, progressValue }) => `${status} ${progressValue}`);

it('has a sample of every status, display and kind of reward', async () => {
  const mara = await signedIn(MARA);
  const [passes, rewards] = [await mara.passes(), await mara.rewards()];
  // Compares sets, so repeats don't matter, but a missing kind fails just as an unexpected one
  // does.
  const expectAll = (found: string[], kinds: object) => expect(new Set(found)).toEqual(new Set(Object.values(kinds)));

  expectAll(
    passes.map(({ status }) => status),
    DspStatus,
  );
  expectAll(
    passes.map(({ validityStatus }) => validityStatus),
    DspValidityStatus,
  );
  expectAll(
    passes.flatMap(({ levels = [] }) => levels.map(({ displayType }) => displayType)),
    DspLevelDisplayType,
  );
  expectAll(
    rewards.map(({ type }) => type),
    DspRewardType,
  );
  // The samples have to supply all of these: R1 is old enough to have expired, and a redeemed one
  // can only come from a reward with a coupon.
  expectAll(
    rewards.map(({ validityStatus }) => validityStatus),
    DspRewardValidityStatus,
  );
});

// LUNCH is left out, as its channels don't include this one.
it.each(PASSES.filter(({ channels }) => channels.includes('VEMO@HOME')))('names products for $code', async (pass) => {
  const { get } = await signedIn(MARA);
  expect((await get<{ products: unknown[] }>(`/products/dsp/${pass.code}?query=`)).products).not.toEqual([]);
});

it('stamps only while the customer takes part, and hands out each prize once', async () => {
  const giulia = await signedIn(GIULIA);
  // Adds nothing, as the pass isn't active yet. The 6 that follow count and earn the croissant at
  // 5, and the 2 after Deactivate are ignored, which leaves 6.
  giulia.buy(3);
  await giulia.send('PUT', '/dsp/COFFEE/Activate');
  giulia.buy(6);
  await giulia.send('PUT', '/dsp/COFFEE/Deactivate');
  giulia.buy(2);
  expect(progressOf(await giulia.pass('COFFEE'))).toEqual(['Active 6']);

  await giulia.send('PUT', '/dsp/COFFEE/Activate');
  // 6 + 30 is capped at 10, the length of the pass. The goal at 5 was passed before, so only the
  // coffee at 10 is new.
  giulia.buy(30);
  expect((await giulia.pass('COFFEE'))?.status).toBe('Complete');
  expect((await giulia.rewards()).map(({ title }) => title)).toEqual(['Gratisgipfeli', 'Gratiskaffee']);
  expect((await giulia.send('PUT', '/dsp/COFFEE/Deactivate')).statusCode).toBe(409);
});

it('takes back the stamps of a cancelled order, but none that has earned a prize', async () => {
  const giulia = await signedIn(GIULIA);
  await giulia.send('PUT', '/dsp/COFFEE/Activate');
  // 7 stamps pass the goal at 5. Taking back 7 would lead to 0, but the card stops at that goal,
  // so 5 stamps and the croissant remain.
  const stamps = giulia.buy(7);
  takeBackStamps(giulia.shop.store, { customerId: GIULIA, stamps });
  expect(progressOf(await giulia.pass('COFFEE'))).toEqual(['Active 5']);
  expect(await giulia.rewards()).toHaveLength(1);
});

it('carries francs over into the next level', async () => {
  const giulia = await signedIn(GIULIA);
  await giulia.send('PUT', '/dsp/KITCHEN/Activate');
  // 170.95 francs are rounded down to 170. The first level takes 150 of them and hands out the
  // pan, and 20 go into the second.
  giulia.buy(1, 17_095);
  expect(progressOf(await giulia.pass('KITCHEN'))).toEqual(['Complete 150', 'Active 20']);
  expect(await giulia.rewards()).toMatchObject([{ type: 'ShopCode', isUnread: true }]);

  // The first reward in an empty book is numbered `R1`.
  await giulia.send('PUT', '/dsp/rewards/mark-as-read', { codes: ['R1'] });
  expect(await giulia.rewards()).toMatchObject([{ isUnread: false }]);
});

it('puts a coupon that was earned among the coupons', async () => {
  const giulia = await signedIn(GIULIA);
  await giulia.send('PUT', '/dsp/CHEESE/Activate');
  // Three of this article reach the only goal of CHEESE, whose prize is a coupon. The reward must
  // then refer to a code that the customer's coupon list contains.
  const cheese = giulia.shop.store.articles.find(({ categoryId }) => categoryId === 'm_0170')?.code ?? '';
  collectStamps(giulia.shop.store, { customerId: GIULIA, lines: [{ code: cheese, quantity: 3, total: 900 }] });

  const [reward] = await giulia.rewards();
  const { dc = [] } = await giulia.get<DcListResponse>('/dc?pageSize=9999');
  expect(dc.map(({ code }) => code)).toContain(reward?.referenceCode);
});

// This login has no loyalty id, so the list is made without a book: passes that have ended drop
// out and the rest are open. Changes and rewards are refused.
it('shows the shop login what a guest sees, and lets it change nothing', async () => {
  const mara = await signedIn(MARA, 'mobile');
  expect(new Set((await mara.passes()).map(({ status }) => status))).toEqual(new Set(['Open']));
  expect((await mara.send('PUT', '/dsp/WINE/Activate')).statusCode).toBe(403);
  expect((await mara.send('GET', '/dsp/rewards')).statusCode).toBe(403);
});
