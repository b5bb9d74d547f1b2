import { createHash } from 'node:crypto';
import type { DcListResponse } from '@app/coupons/coupons.model';
import type { Game, GamePlayResponse } from '@app/stamp-passes/games/games.model';
import { findCustomer } from '../auth/customers';
import { DAY } from '../core/time';
import { callerOf, getRest, openShop } from '../testing';
import { GAME_AUTH_SECRET } from './games.routes';

const MARA = '1000003';
const GAMES = '/games?tactics=ZWC&tactics=ZWB';

async function openGames() {
  const { shop, clock } = await openShop();
  const cardNumber = findCustomer(shop.store, MARA)?.account.zelvo;
  const proofFor = (code: string) =>
    createHash('sha256').update(`${cardNumber}${code}${GAME_AUTH_SECRET}`).digest('hex');
  // With a new session each time, since tests move the clock past a token's life.
  const play = (code: string, success = true, authCode = proofFor(code)) =>
    callerOf(shop, MARA).send('POST', '/games/play', { code, success, authCode });
  return { shop, clock, play, proofFor };
}

const statusesIn = ({ games }: { games: Game[] }) => games.map(({ status }) => status);

it('gives each caller the status that fits', async () => {
  const { shop } = await openGames();
  expect(statusesIn((await getRest(shop, GAMES)).json())).toEqual(['login', 'login', 'ended']);
  expect(statusesIn(await callerOf(shop, MARA, 'mobile').get(GAMES))).toContain('wrongLoginType');
  expect(statusesIn(await callerOf(shop, MARA).get(GAMES))).toEqual(['play', 'wait', 'ended']);
});

it('grants a won coupon, and refuses the next play until its time', async () => {
  const { shop, clock, play } = await openGames();
  const { game, rewardType } = (await play('FRUIT')).json<GamePlayResponse>();
  expect(rewardType).toBe('Dc');
  expect(game?.waitUntil).toBe(new Date(clock.time + DAY).toISOString());
  const { dc = [] } = await callerOf(shop, MARA).get<DcListResponse>('/dc?pageSize=9999');
  expect(dc.map(({ code }) => code)).toContain(game?.rewards?.[0]?.referenceCode);

  clock.time += DAY - 1;
  expect((await play('FRUIT')).statusCode).toBe(409);
  clock.time += 1;
  expect((await play('FRUIT')).json()).toMatchObject({ rewardType: 'Blank' });
});

it('counts a lost play, which wins nothing', async () => {
  const { play } = await openGames();
  expect((await play('FRUIT', false)).json()).toMatchObject({ rewardType: 'Blank', game: { status: 'wait' } });
});

it('refuses the proof code of another game, and a game that has ended', async () => {
  const { play, proofFor } = await openGames();
  expect((await play('FRUIT', true, proofFor('HARVEST'))).statusCode).toBe(403);
  expect((await play('EASTER')).statusCode).toBe(409);
});

it.each([
  ['to-win', ['game-cancel']],
  ['to-win/pear', ['game-retrieve-prize']],
  ['to-win/lemon', ['game-no-prize', 'game-close']],
  ['for-fun/pear', ['game-close']],
  ['for-fun/lemon', ['game-close']],
])('the web page %s hands back with %j', async (path, addresses) => {
  const { shop } = await openGames();
  const { body } = await shop.inject(`/de/games/FRUIT/${path}`);
  expect(body.match(/(?<=app:\/\/app\/)[\w-]+/g)).toEqual(addresses);
});
