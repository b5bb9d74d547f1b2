import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SessionEnded } from '@app/auth/auth.actions';
import { ANNA, fail, type SignInApp, startSignIn } from '@app/auth/auth.testing';
import { USER } from '@app/auth/user/user.selectors';
import { SETTINGS } from '@app/core/environment/settings';
import { injectLoadAtEntry } from '@app/shared/loading/load-at-entry';
import { IabClose } from '@app/shell/in-app-browser/in-app-browser.actions';
import { ModalController } from '@common/ui/ionic';
import { ignore } from '@common/utils/ignore';
import { elapse } from '@testing/app';
import { bridge } from '@testing/bridge';
import { maybeRefused } from '@testing/refusals';
import { render } from '@testing/render';
import { createHash } from 'node:crypto';
import { game } from '../stamp-passes.testing';
import { retrievePrizesOf } from './detail/prize-retrieval';
import { getCountdownValue } from './game-display';
import { GameDidStart, GameNoPrize, GameRetrievePrize, LoadGames, UpdateGame } from './games.actions';
import type { Game } from './games.model';
import { GAMES } from './games.selectors';
import { GameResultModalHostingComponent } from './result/game-result-modal-hosting.component';

let app: SignInApp;

const games = () => app.store.selectSnapshot(GAMES).games;
const dispatch = (action: object) => app.store.dispatch(action).subscribe(maybeRefused);

function load(answer: Game[]) {
  dispatch(new LoadGames({ enableActionCaching: false }));
  const request = app.request('/games');
  request.flush({ games: answer });
  return request.request;
}

beforeEach(async () => {
  app = await startSignIn();
  await app.signIn(ANNA, 'ZelvoId');
  app.passSessionCheck();
  load([game('a'), game('b')]);
});

it('asks for both tactics, keeps known games in their places and drops those that are gone', () => {
  const request = load([game('b'), game('c'), game('a', { status: 'wait' })]);
  expect(request.params.getAll('tactics')).toEqual(['ZWC', 'ZWB']);
  expect(games()).toEqual([game('a', { status: 'wait' }), game('b'), game('c')]);

  load([game('c')]);
  expect(games()).toEqual([game('c')]);
});

it('lets a newer load replace one that is under way, but not a load that the cache skips', () => {
  dispatch(new LoadGames({ enableActionCaching: false }));
  const older = app.request('/games');
  dispatch(new LoadGames({ enableActionCaching: true }));
  expect(older.cancelled).toBe(false);
  load([]);
  expect(older.cancelled).toBe(true);
});

it('asks again when the customer returns to an open game, whose wait may be over', async () => {
  TestBed.inject(Router).resetConfig([{ path: '**', children: [] }]);
  await TestBed.inject(Router).navigateByUrl('/game');
  TestBed.runInInjectionContext(() => injectLoadAtEntry(() => new LoadGames({ enableActionCaching: false })));
  await app.pauseFor(60_000);
  app.passSessionCheck();
  await elapse();
  expect(app.requests('/games')).toHaveLength(1);
});

it.each([
  [90, '2\u00a0h'],
  [-90, '0\u00a0h'],
])('counts down to the next chance, and never up again: %i minutes', (minutes, countdown) => {
  const waitUntil = new Date(Date.now() + minutes * 60_000).toISOString();
  expect(getCountdownValue(waitUntil)).toBe(countdown);
});

it('leaves it to the pipeline to tell of a lost network', () => {
  bridge.emit('Network.networkStatusChange', { connected: false, connectionType: 'none' });
  const before = app.messages().length;
  dispatch(new LoadGames({ enableActionCaching: false }));
  expect(app.messages().slice(before)).toEqual(['app.http.offline.error']);
});

describe('a lost play', () => {
  it('is reported for the game that was started, with the proof code', async () => {
    dispatch([new GameDidStart('a'), new GameNoPrize()]);
    await elapse();
    const request = app.request('/games/play');
    const authCode = createHash('sha256').update(`111a${SETTINGS.gameAuthSecret}`).digest('hex');
    expect(request.request.body).toEqual({ authCode, code: 'a', success: false });

    request.flush({ game: game('a', { status: 'wait' }), rewardType: 'Blank' });
    expect(games()).toEqual([game('a', { status: 'wait' }), game('b')]);
  });

  it('is not repeated when its answer got lost, but what came of it is fetched', async () => {
    dispatch([new GameDidStart('a'), new GameNoPrize()]);
    await elapse();
    fail(app.request('/games/play'), 504);
    expect(app.messages()).toContain('app.http.outcomeUnknown');
    app.request('/games').flush({ games: [game('a', { status: 'wait' })] });
    expect(games()).toEqual([game('a', { status: 'wait' })]);
    expect(app.requests('/games/play')).toHaveLength(0);
  });

  it('is not undone by games that were asked for before it', () => {
    dispatch(new LoadGames({ enableActionCaching: false }));
    const outdated = app.request('/games');
    dispatch(new UpdateGame(game('a', { status: 'wait' })));
    expect(outdated.cancelled).toBe(true);
    expect(app.requests('/games')).toHaveLength(1);
  });

  it('fails with a message when the customer has no card', async () => {
    app.patchState(USER, { account: { ...ANNA, zelvo: undefined } });
    dispatch([new GameDidStart('a'), new GameNoPrize()]);
    await elapse();
    expect(app.messages()).toContain('games.response.error');
  });
});

it('a result that does not come can be left: its play is given up, told as unknown, and the games are fetched', async () => {
  const result = render(GameResultModalHostingComponent, { game: game('a') });
  await elapse();
  const play = app.request('/games/play');
  result.all('ion-button')[0]?.click();
  expect(play.cancelled).toBe(true);
  expect(app.messages()).toContain('app.http.outcomeUnknown');
  expect(app.requests('/games')).toHaveLength(1);
  await elapse();
  expect(app.requests('/games/play')).toHaveLength(0);
});

it('forgets the prizes of a customer at once, and drops their late answers', async () => {
  load([game('a', { rewards: [{ code: 'picnic', type: 'Text' }] })]);
  dispatch([new GameDidStart('a'), new LoadGames({ enableActionCaching: false })]);
  const late = app.request('/games');
  await elapse(3000);
  expect(bridge.stored.get('STATE_games')).toContain('picnic');

  dispatch(new SessionEnded());
  await elapse();
  expect(late.cancelled).toBe(true);
  expect(app.store.selectSnapshot(GAMES)).toMatchObject({ games: [], activeGame: null });
  expect(bridge.stored.get('STATE_games')).not.toContain('picnic');
});

it.each([
  ['its own game', 'a', 1],
  ['no known game', null, 1],
  ['another game', 'b', 0],
])('the page of a game that hears twice of the prize of %s', async (_, activeGame, results) => {
  const stillOpen = { present: () => Promise.resolve(), onDidDismiss: () => new Promise(ignore) };
  const modals = vi.spyOn(TestBed.inject(ModalController), 'create').mockResolvedValue(stillOpen as never);
  const closings = app.watch(IabClose);
  app.patchState(GAMES, { activeGame });
  TestBed.runInInjectionContext(() => retrievePrizesOf(signal(game('a'))));

  for (let tap = 0; tap < 2; tap++) {
    dispatch(new GameRetrievePrize());
    await elapse();
  }
  expect(modals).toHaveBeenCalledTimes(results);
  expect(closings).toHaveLength(2 * results);
});
