import { Selector, StateToken } from '@ngxs/store';

export interface GamesStateModel {
  /** The game whose sign-in button was tapped last. */
  loginTriggerCode: string | null;
}

export const GAMES = new StateToken<GamesStateModel>('games');

export class GamesSelectors {
  @Selector([GAMES])
  static loginTriggerCode({ loginTriggerCode }: GamesStateModel) {
    return loginTriggerCode;
  }
}
