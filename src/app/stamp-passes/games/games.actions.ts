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
