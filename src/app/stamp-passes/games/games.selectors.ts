import type { LoadPhase } from '@app/shared/loading/load-status';
import { createPropertySelectors, createSelector, StateToken } from '@ngxs/store';
import type { Game } from './games.model';

export interface GamesStateModel {
  games: Game[];
  gamesLoad: LoadPhase;
  /** The game whose web page was opened last. */
  activeGame: string | null;
  /** The game whose sign-in button was tapped last. */
  loginTriggerCode: string | null;
}

export const GAMES = new StateToken<GamesStateModel>('games');

const fields = createPropertySelectors<GamesStateModel>(GAMES);

export class GamesSelectors {
  static readonly games = fields.games;
  static readonly gamesLoad = fields.gamesLoad;
  static readonly activeGame = fields.activeGame;
  static readonly loginTriggerCode = fields.loginTriggerCode;

  static getGame(code: string) {
    return createSelector([fields.games], (games) => games.find((game) => game.code === code));
  }

  static getReward(code: string) {
    return createSelector([fields.games], (games) => {
      const rewards = games.flatMap((game) => game.rewards ?? []);
      return rewards.find((reward) => reward.code === code) ?? null;
    });
  }
}
