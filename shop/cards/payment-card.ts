import { GiftcardType } from '@app/cards/cards.model';
import { say } from '../core/language';
import { DAY } from '../core/time';
import type { StoredGiftcard } from './cards.model';

export const newPaymentCard = (zelvoId: string, now: number): StoredGiftcard => ({
  cardNr: `169${zelvoId}`,
  type: GiftcardType.DigitalPaymentCard,
  name: say('Zahlkarte', 'Carte de paiement', 'Carta di pagamento', 'Payment card'),
  emoji: '💳',
  expiresAt: now + 3650 * DAY,
  wrongPins: 0,
  bookings: [],
});
