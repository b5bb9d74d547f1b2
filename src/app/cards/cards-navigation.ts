import { NavigateToPage, SetJumpBackPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { CardType } from './cards.model';

export const toPage = (url: string, data?: object) =>
  new NavigateToPage({ route: { url, routeType: RouteType.Page }, options: data && { state: { data } } });

/** Marks the cards page as the place that "try again" returns to. The navigation waits for open modals to close. */
export const toCardScanner = () => [new SetJumpBackPage('app.cards.titleSmall'), toPage('/scanner/cards')];

export interface PinEntryData {
  /** The card is in the list already, and only its PIN is missing. */
  userIteraction?: 'checkPin';
}

export const toPinEntry = (cardNr: string, data?: PinEntryData) =>
  toPage(`scanner/cards/giftcard-pincode-entry/${CardType.Giftcard}/${encodeURIComponent(cardNr)}`, data);
