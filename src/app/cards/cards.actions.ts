import type { CachedActionPayload } from '@common/cache/cache.model';
import type {
  AccountDigitalPaymentCardLoadWithGiftcardRequest,
  AccountDigitalPaymentCardLoadWithZelvopointsRequest,
  Giftcard,
} from './cards.model';

/** Loads all kinds of card side by side. It fails when one of the loads has, but only after the others have ended. */
export class CardsLoadFromBackend {
  static readonly type = '[Cards] Laod data from Backend';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}

export class ToggleCardsEditing {
  static readonly type = '[Cards] Toggle cards editing';
}

/** Has no handler: the slider hears it. */
export class SlideToCard {
  static readonly type = '[Cards] Slide to card';
  /** @param cardIndex A position, a `SlideType`, or the number of a gift card. */
  constructor(readonly cardIndex: number | string) {}
}

export class ResetStateOnLogout {
  static readonly type = '[Cards] Reset the cards state on logout';
}

export class GetZelvo {
  static readonly type = '[Cards] Get Zelvo';
}

export class GetZelvoDatamatrix {
  static readonly type = '[Cards] Get Zelvo Datamatrix';
}

export class DeleteZelvoDatamatrix {
  static readonly type = '[Cards] Delete Zelvo Datamatrix';
}

export class AddZelvo {
  static readonly type = '[Cards] Add Zelvo';
  constructor(readonly code: string) {}
}

export class DeleteZelvo {
  static readonly type = '[Cards] Delete Zelvo';
}

export class UpdateDeviceInfo {
  static readonly type = '[Cards] Update device info';
}

export class GetGiftcards {
  static readonly type = '[Cards] Get Giftcards';
}

export class LinkGiftcard {
  static readonly type = '[Cards] Link Giftcard';
  constructor(
    readonly cardNr: string,
    readonly pin: string,
  ) {}
}

/** Attaches the cards kept on the phone to the account; signed out, it only checks them again. */
export class LinkLocalGiftcards {
  static readonly type = '[Cards] Link local giftcard';
}

export class UnlinkGiftcard {
  static readonly type = '[Cards] Unlink Giftcard';
  constructor(readonly card: Giftcard) {}
}

export class ValidatePinGiftcard {
  static readonly type = '[Cards] Validate PIN Giftcard';
  constructor(
    readonly cardNr: string,
    readonly pin: string,
  ) {}
}

export class GetEmployeeDiscountCard {
  static readonly type = '[Cards] Get Employee Discount Card infos';
  constructor(readonly cardNr?: string) {}
}

export class CreateEmployeeDiscountCard {
  static readonly type = '[Cards] Create Employee Discount Card';
  constructor(readonly cardNr: string) {}
}

export class DeleteEmployeeDiscountCard {
  static readonly type = '[Cards] Delete Employee Discount Card';
  constructor(readonly cardNr?: string) {}
}

export class LinkEmployeeDiscountCard {
  static readonly type = '[Cards] Link Employee Discount Card';
  constructor(readonly cardNr?: string) {}
}

export class GetStatusRechargingDigitalPaymentCard {
  static readonly type =
    '[Cards] Get the status / exchange possibilities for recharging the digital payment card by exchanging zelvopoints.';
}

/** The caller shows the loading spinner, the handler takes it away. */
export class LoadDigitalPaymentCardWithZelvopoints {
  static readonly type = '[Cards] Load digital payment card with zelvopoints';
  constructor(readonly payload: AccountDigitalPaymentCardLoadWithZelvopointsRequest) {}
}

/** The caller shows the loading spinner, the handler takes it away. */
export class LoadDigitalPaymentCardWithGiftcard {
  static readonly type = '[Cards] Load digital payment card with giftcard';
  constructor(readonly payload: AccountDigitalPaymentCardLoadWithGiftcardRequest) {}
}
