import type { CachedActionPayload } from '@common/cache/cache.model';
import type { Game } from './games.model';

export class LoadGames {
  static readonly type = '[Games] load games';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}

/** The game's web page has been opened. */
export class GameDidStart {
  static readonly type = '[Games] start game';
  constructor(readonly code: string) {}
}

export class UpdateGame {
  static readonly type = '[Games] update game';
  constructor(readonly game: Game) {}
}

/** The web game asks for the prize. No state handles it: the game's page does. */
export class GameRetrievePrize {
  static readonly type = '[Games] game retrieve prize';
}

export class GameNoPrize {
  static readonly type = '[Games] game no prize';
}

export class SetLoginTriggerCode {
  static readonly type = '[Games] set loggin trigger game code';
  constructor(readonly code: string) {}
}
