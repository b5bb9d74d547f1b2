import { createHash } from 'node:crypto';
import { type GamePlayRequest, type GamePlayResponse, GameStatus } from '@app/stamp-passes/games/games.model';
import type { FastifyInstance } from 'fastify';
import { requireCustomer } from '../auth/sessions';
import { badRequest, ShopError } from '../core/errors';
import { handOut } from '../stamp-passes/stamp-books';
import { playsOf, requireContest, rewardTypeOf, statusOf, toGame } from './game-record';
import { CONTESTS } from './games.data';
import type { Play } from './games.model';

/** Of this stand-in only. A real deployment has its own, which the app gets with its settings. */
export const GAME_AUTH_SECRET = 'local-shop-'.padEnd(52, '1');

export function gameRoutes(rest: FastifyInstance): void {
  const { store } = rest;

  rest.get('/games', { config: { repeatable: ['tactics'] } }, (request) => ({
    games: CONTESTS.map((contest) => toGame(contest, request)),
  }));

  rest.post<{ Body?: Partial<GamePlayRequest> | null }>('/games/play', (request): GamePlayResponse => {
    const { customerId, zelvo } = requireCustomer(request).account;
    const { authCode, code, success } = request.body ?? {};
    if (typeof success !== 'boolean') throw badRequest('"success" must be true or false.');
    const contest = requireContest(code);

    const proof = createHash('sha256').update(`${zelvo}${contest.code}${GAME_AUTH_SECRET}`).digest('hex');
    if (authCode !== proof) throw new ShopError(403, 'InvalidAuthCodeError', 'The proof code is wrong.');
    if (statusOf(contest, request) !== GameStatus.Play) {
      throw new ShopError(409, 'GameNotPlayableError', 'This game cannot be played now.');
    }

    const drawsSoFar = playsOf(contest, request).filter(({ hasDrawn }) => hasDrawn).length;
    const prize = success && contest.draws[drawsSoFar % contest.draws.length];
    const play: Play = { customerId, gameCode: contest.code, at: store.now(), hasDrawn: success };
    if (prize) Object.assign(play, handOut(store, customerId, prize));
    store.plays.push(play);
    return { game: toGame(contest, request), rewardType: rewardTypeOf(play) };
  });
}
