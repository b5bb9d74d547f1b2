import { type Giftcard, SlideType } from '../cards.model';

export interface Slide {
  /** Stays with the card while others come and go: its type, or the number of a gift card. */
  key: string;
  type: SlideType;
  /** A translation key, or the server's name for the card. */
  name: string;
  card?: Giftcard;
}

/** The theme colour behind each kind of card. */
export const COLOURS: Record<SlideType, string> = {
  zelvo: 'blue',
  employeecard: 'blue',
  'digital-payment-card': 'lightblue',
  giftcard: 'darkblue',
  scanner: 'blue',
};

const single = (type: SlideType, name: string): Slide => ({ key: type, type, name });
const ofCard = (type: SlideType, card: Giftcard): Slide => ({ key: card.cardNr, type, name: card.name ?? '', card });

export const slidesOf = (hasEmployeeCard: boolean, paymentCard?: Giftcard, giftcards: Giftcard[] = []): Slide[] => [
  single(SlideType.Zelvo, 'app.more.cards.zelvo.title'),
  ...(hasEmployeeCard ? [single(SlideType.EmployeeCard, 'app.cards.employeecard.title')] : []),
  ...(paymentCard ? [ofCard(SlideType.PaymentCard, paymentCard)] : []),
  ...giftcards.map((card) => ofCard(SlideType.Giftcard, card)),
  single(SlideType.Scanner, 'app.cards.scanCard.addCard.label'),
];

/** -1 when there is no such slide. */
export function positionOf(slides: Slide[], wanted: number | string): number {
  return slides.findIndex(({ key, type }, position) => [position, key, type].includes(wanted));
}

const SMALLEST_SCALE = 0.7;

/**
 * A card shrinks and fades as it leaves the middle, and moves towards it so that its edge stays in sight.
 *
 * @param offset In slides from the middle, negative to the left.
 */
export function cardPose(offset: number) {
  const scale = SMALLEST_SCALE + (1 - SMALLEST_SCALE) * Math.max(0, 1 - Math.abs(offset));
  const distance = ((1 - scale) * 200) / 3;
  return offset < 0
    ? { scale, shift: distance, origin: 'right center' }
    : { scale, shift: -distance, origin: 'left center' };
}
