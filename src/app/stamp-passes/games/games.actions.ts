export class GameRetrievePrize {
  static readonly type = '[Games] game retrieve prize';
}

export class GameNoPrize {
  static readonly type = '[Games] game no prize';
}
