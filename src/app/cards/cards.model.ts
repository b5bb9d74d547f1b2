/* All amounts of money are whole numbers of minor units. */

export const CardType = {
  Giftcard: 'giftcard',
  Zelvo: 'zelvo',
  DigitalPaymentCard: 'digitalPaymentCard',
  EmployeeDiscountCard: 'employeeDiscountCard',
} as const;
export type CardType = (typeof CardType)[keyof typeof CardType];

/** The kinds of slide, as `SlideToCard` names them. */
export const SlideType = {
  Zelvo: 'zelvo',
  EmployeeCard: 'employeecard',
  PaymentCard: 'digital-payment-card',
  Giftcard: 'giftcard',
  Scanner: 'scanner',
} as const;
export type SlideType = (typeof SlideType)[keyof typeof SlideType];

export interface Success {
  success?: boolean;
}

export interface ZelvoTransaction {
  code: string;
  date: string;
  label?: string;
  storeName?: string;
  points: number;
}

/** The loyalty card. */
export interface ZelvoCard {
  zelvoId: string;
  points?: number;
  transactions?: ZelvoTransaction[];
}

/** What the till reads of the loyalty card. The server leaves out the fields that have not changed. */
export interface ZelvoCode {
  /** A PNG in base64. */
  datamatrixImage?: string;
  hash?: string;
  version?: number;
}

/** Registers this phone as a place where the loyalty card is carried. */
export interface DeviceMediumInfo {
  appLanguage: string;
  appName: string;
  appPushId: string;
  appVersion: string;
  deviceLanguage: string;
  deviceModel: string;
  deviceName: string;
  mediumName: string;
  osName: string;
  osVersion: string;
  storeEain: string;
  storeName: string;
  uuid: string;
}

export const GiftcardType = {
  Giftcard: 'giftcard',
  GiftcardUniversal: 'giftcard-universal',
  /** Good in one sales channel only, so its balance cannot be moved. */
  GiftcardChannel: 'giftcard-channel',
  DigitalPaymentCard: 'digital-payment-card',
} as const;
export type GiftcardType = (typeof GiftcardType)[keyof typeof GiftcardType];

export const GiftcardValidity = { Valid: 'valid', ExpiresSoon: 'expires-soon', Expired: 'expired' } as const;

export interface GiftcardTransaction {
  date: string;
  /** A text for the customer. */
  type: string;
  storeName?: string;
  /** Negative for a debit. */
  amount: number;
  /** The balance afterwards. */
  balanceValue: number;
  currency: string;
}

/** A gift card, or the payment card. Its PIN is kept apart, in the secure storage. */
export interface Giftcard {
  cardNr: string;
  cardNrFormatted?: string;
  name?: string;
  type?: GiftcardType;
  balanceValue?: number;
  balanceCurrency?: string;
  balanceMax?: number;
  expirationDate?: string;
  /** One of `GiftcardValidity`; any other value counts as valid. */
  validityStatus?: string;
  /** False: the card belongs to no account and is kept on this phone only. */
  isLinked: boolean;
  /** An address, or pictures in several sizes. */
  imageLogo?: string | { format?: string; url: string; usedFor?: 'small' | 'medium' | 'large' }[];
  transactions?: GiftcardTransaction[];
}

export interface GiftcardWithPin {
  cardNr: string;
  pin: string;
}

export interface GiftcardsResponse {
  cards?: Giftcard[];
  /** Cards of the account that only the loyalty programme's own app shows. */
  furtherCardCount?: number;
}

export const StatusEnum = { Active: 'Active', Inactive: 'Inactive' } as const;
export type StatusEnum = keyof typeof StatusEnum;

/** How much holiday money an employee has exchanged, and how much is allowed. */
export interface RekaInfo {
  amountExchanged: number;
  amountMax: number;
  amountCurrency: string;
}

export interface EmployeeDiscountCard {
  cardNr: string;
  employeeNr?: string;
  status?: StatusEnum;
  isLinked?: boolean;
  rekaInfo?: RekaInfo;
  /** The app's own mark: it was to be deleted, and only the server knows whether it was. */
  isDeleted?: boolean;
}

export const DigitalPaymentCardRechargeStatus = {
  Possible: 'Possible',
  YearlyLimitReached: 'YearlyLimitReached',
  DigitalPaymentCardLimitReached: 'DigitalPaymentCardLimitReached',
  NotEnoughPoints: 'NotEnoughPoints',
  DailyLimitReached: 'DailyLimitReached',
} as const;
export type DigitalPaymentCardRechargeStatus = keyof typeof DigitalPaymentCardRechargeStatus;

/** Whether, and in how many blocks, points can be turned into credit on the payment card. */
export interface AccountDigitalPaymentCardLoadWithZelvopointsStatusResponse {
  status: DigitalPaymentCardRechargeStatus;
  /** To be sent back with the exchange. */
  code: string;
  points?: number;
  pointsPerBlock: number;
  amountPerBlock: number;
  maxBlocks: number;
  exchangableAmountFromYearlyLimit: number;
  digitalPaymentCardBalance: number;
  digitalPaymentCardBalanceMax: number;
  currency: string;
}
export type RechargeStatus = AccountDigitalPaymentCardLoadWithZelvopointsStatusResponse;

export interface AccountDigitalPaymentCardLoadWithZelvopointsRequest {
  code: string;
  nrBlocks: number;
}

export interface AccountDigitalPaymentCardLoadWithGiftcardRequest {
  cardNr: string;
  /** False only works out what would be moved. */
  executeTransfer: boolean;
}

export interface AccountDigitalPaymentCardLoadWithGiftcardResponse {
  /** Only a part of the gift card's balance fits onto the payment card. */
  isLimitedTransfer?: boolean;
  transferAmount: number;
  sourceCardAmount: number;
  transferCurrency: string;
}

/** The refusals that the app tells apart, spelt as the server spells them. */
export const CardError = {
  CannotDeleteZelvo: 'cannotDeleteZelvoFromZvidUserError',
  ServiceNotAvailable: 'GiftcardsServiceNotAvailableError',
  InvalidPin: 'GiftcardsInvalidPinError',
  TooManyFailedAttempts: 'GiftcardsTooManyFailedAttemptsError',
  InvalidCardStatus: 'GiftcardsInvalidCardStatusError',
  UnknownCardType: 'GiftcardsUnkownCardTypeError',
  CardNotLinked: 'GiftcardsCardNotLinkedError',
  UnknownCardNumber: 'GiftcardsUnkownCardNumberError',
  AlreadyLinked: 'GiftcardsAlreadyLinkedCardError',
  WrongChannelLinked: 'GiftcardsWrongChannelLinkedError',
  WrongChannelIgnored: 'GiftcardsWrongChannelIgnoredError',
  AddCardNotAllowed: 'GiftcardsAddCardNotAllowedError',
  LoadAlreadyRunning: 'DpcLoadAlreadyRunningError',
  TargetCardLimitReached: 'GiftcardsTargetCardLimitReachedError',
  EdcOther: 'EdcOtherError',
  EdcContactHr: 'EdcContactHrError',
  EdcMaxLimitReached: 'EdcMaxLimitReachedError',
} as const;

/** How adding a card has ended, as its result page is told. */
export interface ApiStatusPayload {
  cardNr: string;
  success: boolean;
  errorType?: string;
  /** The card may have been added all the same. */
  isOutcomeUnknown?: boolean;
  /** With too many copies of an employee card: the number and the nickname of each. */
  additionalProperties?: { key: string; value: string }[];
}
