import { createPropertySelectors, createSelector, Selector, StateToken } from '@ngxs/store';
import {
  type DeviceMediumInfo,
  type EmployeeDiscountCard,
  type Giftcard,
  GiftcardType,
  type RechargeStatus,
  type ZelvoCard,
  type ZelvoCode,
} from './cards.model';

/** What is loaded in one go. */
export type CardKind = 'zelvo' | 'giftcards' | 'employeeDiscountCard';

export interface CardsStateModel {
  /** The loyalty card. */
  zelvo: ZelvoCard | null;
  zelvoCode?: ZelvoCode | null;
  /** When each kind was last loaded. */
  lastUpdate: Partial<Record<CardKind, number>> | null;
  /** The registration of this phone that the server accepted last. */
  mediumInfo?: DeviceMediumInfo | null;
  mediumSuccessfullyRegistered?: boolean;
  lastMediumRegistrationDate?: string | null;
  /** After so many days the registration is sent again. */
  maxMediumValidPeriod: number;
  editCards?: boolean;
  /** The server's list with the payment card, and the cards kept on this phone. */
  giftcards?: Giftcard[];
  furtherGiftcardCount?: number;
  employeeDiscountCard?: EmployeeDiscountCard | null;
  statusRechargingDigitalPaymentCard?: RechargeStatus;
}

export const CARDS = new StateToken<CardsStateModel>('cards');

const cards = createPropertySelectors<CardsStateModel>(CARDS);

export class CardsSelectors {
  static readonly zelvo = cards.zelvo;
  static readonly zelvoCode = cards.zelvoCode;
  static readonly editCards = cards.editCards;
  static readonly giftcards = cards.giftcards;
  static readonly furtherGiftcardCount = cards.furtherGiftcardCount;
  static readonly employeeDiscountCard = cards.employeeDiscountCard;
  static readonly statusRechargingDigitalPaymentCard = cards.statusRechargingDigitalPaymentCard;

  static lastUpdate(kind: CardKind) {
    return createSelector([cards.lastUpdate], (times) => times?.[kind]);
  }

  @Selector([cards.giftcards])
  static onlyGiftcards(giftcards?: Giftcard[]) {
    return giftcards?.filter(({ type }) => type !== GiftcardType.DigitalPaymentCard);
  }

  @Selector([cards.giftcards])
  static paymentCard(giftcards?: Giftcard[]) {
    return giftcards?.find(({ type }) => type === GiftcardType.DigitalPaymentCard);
  }

  @Selector([cards.giftcards])
  static unlinkedGiftcards(giftcards: Giftcard[] = []) {
    return giftcards.filter(({ isLinked }) => !isLinked);
  }
}
