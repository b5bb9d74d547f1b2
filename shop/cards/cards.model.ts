import type { GiftcardType, RekaInfo, StatusEnum } from '@app/cards/cards.model';
import type { Localized } from '../core/language';

/* Money is counted in rappen. */

/** With so many in a row a gift card is blocked for good. */
export const MOST_WRONG_PINS = 3;

/** A line of a statement, in points or in money. */
export interface Booking {
  time: number;
  label: Localized;
  storeName: string;
  amount: number;
}

export interface StoredGiftcard {
  cardNr: string;
  /** The payment card has none, so nothing that is typed opens it. */
  pin?: string;
  type: GiftcardType;
  name: Localized;
  emoji?: string;
  expiresAt: number;
  /** The customer id of the account that it is linked to. */
  owner?: string;
  wrongPins: number;
  /** Why the app cannot carry it. */
  oddity?: 'otherChannel' | 'plasticOnly' | 'unknownType' | 'serviceDown';
  /** Oldest first; the balance is their sum. */
  bookings: Booking[];
}

export interface LoyaltyAccount {
  zelvoId: string;
  /** Oldest first; the points are their sum. */
  bookings: Booking[];
  /** When points became credit, and how much. */
  exchanges: { time: number; amount: number }[];
  /** The ids of the phones that may show the card's code. */
  media: Set<string>;
}

export interface StaffCard {
  /** The number on the plastic card. */
  cardNr: string;
  employeeNr: string;
  status: StatusEnum;
  rekaInfo?: RekaInfo;
  /** The personnel office has stopped it. */
  isBarred?: boolean;
  copies: { cardNr: string; nickname: string }[];
}

export interface Cards {
  giftcards: StoredGiftcard[];
  /** By card number. */
  loyalty: Map<string, LoyaltyAccount>;
  staffCards: StaffCard[];
  /** Counts on, so that the number of a copy is never given out twice. */
  copiesMade: number;
}
