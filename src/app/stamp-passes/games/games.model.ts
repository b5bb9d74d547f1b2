import type { ProductImage } from '../../product/product.model';

/** What a customer can do with a game. `WrongLoginType` is for those who are signed in without the loyalty id. */
export const GameStatus = {
  Login: 'login',
  WrongLoginType: 'wrongLoginType',
  Play: 'play',
  Wait: 'wait',
  Ended: 'ended',
} as const;
export type GameStatus = (typeof GameStatus)[keyof typeof GameStatus];

/** No prize, a coupon, a prize that is described in words. */
export const GameRewardType = { Blank: 'Blank', Dc: 'Dc', Text: 'Text' } as const;
export type GameRewardType = keyof typeof GameRewardType;

export const GameRewardValidityStatus = { Valid: 'Valid', Redeemed: 'Redeemed' } as const;
export type GameRewardValidityStatus = keyof typeof GameRewardValidityStatus;

export const GameRewardIconType = { None: 'None', Gift: 'gift', Trophy: 'trophy' } as const;
export type GameRewardIconType = (typeof GameRewardIconType)[keyof typeof GameRewardIconType];

export const GameRewardTarget = { RewardList: 'RewardList', RewardDetail: 'RewardDetail' } as const;

export type GameImage = ProductImage;

export interface Game {
  code: string;
  status: GameStatus;
  menuTitle?: string;
  imageHeaderOngoing?: GameImage[];
  imageHeaderEnded?: GameImage[];
  webGameUrl: string;
  /** The same game without a chance to win. */
  webGameUrlNoWin?: string;
  /** When the next play is possible, for the status `Wait`. */
  waitUntil?: string;
  /** Whether the reminder is offered. */
  showPushSetting?: boolean;
  linkText?: string;
  linkUrl?: string;
  /** The customer's results, the latest first. */
  rewards?: GameReward[];
}

export interface GameReward {
  /** Unique over all games. */
  code: string;
  type: GameRewardType;
  /** The code of the coupon, for the type `Dc`. */
  referenceCode?: string;
  validityStatus?: GameRewardValidityStatus;
  iconType?: GameRewardIconType;
  imageMain?: GameImage[];
  title?: string;
  description?: string;
  textNote?: string;
  receivedDate?: string;
}

export interface GamePlayRequest {
  /** Proves that the app has sent it: see `GamesService`. */
  authCode: string;
  code: string;
  /** Whether the web game has asked for the prize. */
  success: boolean;
}

export interface GamePlayResponse {
  /** As it stands after this play. */
  game?: Game;
  rewardType: GameRewardType;
  message?: { title?: string; text?: string };
}

/** Where a tap on a prize, or on the link to all of them, is to lead. */
export type GameRewardClickEvent =
  | { target: typeof GameRewardTarget.RewardList; data: Game }
  | { target: typeof GameRewardTarget.RewardDetail; data: GameReward };
