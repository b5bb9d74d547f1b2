import { GiftcardType, StatusEnum } from '@app/cards/cards.model';
import { cardNumberOf } from '../auth/customer-numbers';
import { DAY } from '../core/time';
import { say } from '../core/language';
import { booking, LABELS, sumOf } from './bookings';
import {
  type Booking,
  type Cards,
  type LoyaltyAccount,
  MOST_WRONG_PINS,
  type StaffCard,
  type StoredGiftcard,
} from './cards.model';
import { newPaymentCard } from './payment-card';

const [LUC, MARA, GIULIA] = ['1000002', '1000003', '1000004'];
const STORES = ['Vemo Bahnhofplatz', 'Vemo Marktgasse', 'Vemo Online'];

const GIFT = say('Geschenkkarte', 'Carte cadeau', 'Carta regalo', 'Gift card');
const BIRTHDAY = say('Alles Gute', 'Joyeux anniversaire', 'Tanti auguri', 'Happy birthday');
const THANKS = say('Dankeschön', 'Un grand merci', 'Grazie di cuore', 'Thank you');
const WINTER = say('Frohe Festtage', 'Joyeuses fêtes', 'Buone feste', 'Season’s greetings');
const ONLINE = say('Vemo-Karte', 'Carte Vemo', 'Carta Vemo', 'Vemo card');

type GiftcardRow = [
  cardNr: string,
  pin: string,
  francs: number,
  daysLeft: number,
  trait: string,
  Partial<StoredGiftcard>?,
];

/** The traits are for the page of sample cards. */
export const GIFTCARD_SAMPLES: GiftcardRow[] = [
  ['1600471100002018', '2580', 50, 900, 'Free to add'],
  ['1600471100002026', '1397', 1250, 1400, 'Free, with a large balance', { type: GiftcardType.GiftcardUniversal }],
  ['1600471100002034', '4826', 20, 12, 'Free, expires soon', { name: THANKS, emoji: '💐' }],
  ['1600471100002042', '7315', 30, 700, 'Linked to another account', { owner: LUC }],
  ['1600471100002059', '9042', 40, 700, 'Blocked after too many wrong PINs', { wrongPins: MOST_WRONG_PINS }],
  ['1600471100002067', '6173', 15, -40, 'Expired'],
  ['1600471100002075', '3508', 60, 700, 'Of a partner’s channel', { oddity: 'otherChannel' }],
  ['1600471100002083', '8264', 25, 700, 'May not be added', { oddity: 'plasticOnly' }],
  ['1600471100002091', '5719', 25, 700, 'Of an unknown type', { oddity: 'unknownType' }],
  ['1600471100002109', '0436', 25, 700, 'Its service is down', { oddity: 'serviceDown' }],
  ['1600471100003016', '1470', 80, 1100, 'Mara’s', { owner: MARA, name: BIRTHDAY, emoji: '🎂' }],
  [
    '1600471100003024',
    '3692',
    25,
    20,
    'Mara’s, of one channel',
    { owner: MARA, name: ONLINE, type: GiftcardType.GiftcardChannel },
  ],
  ['1600471100003032', '7531', 4.5, -15, 'Mara’s, expired', { owner: MARA, name: WINTER, emoji: '🎄' }],
  ['1600471100003040', '9518', 50, 700, 'Mara’s, only in the Zelvo app', { owner: MARA, oddity: 'otherChannel' }],
  ['1600471100004014', '2846', 80, 700, 'Giulia’s, too much for her payment card', { owner: GIULIA }],
];

const reka = (exchanged: number) => ({ amountExchanged: exchanged * 100, amountMax: 120_000, amountCurrency: 'CHF' });
const copies = (first: number, ...nicknames: string[]) =>
  nicknames.map((nickname, index) => ({ cardNr: `CPPD00000${first + index}`, nickname }));

export const STAFF_CARD_SAMPLES: [cardNr: string, trait: string, Partial<StaffCard>][] = [
  ['CPP4711000101', 'Free to add', { rekaInfo: reka(0) }],
  ['CPP4711000202', 'Too many copies', { copies: copies(2001, 'iPhone von Nina', 'Familien-Tablet', 'Altes Handy') }],
  ['CPP4711000303', 'No longer active', { status: StatusEnum.Inactive }],
  ['CPP4711000404', 'Stopped by the personnel office', { isBarred: true }],
  ['CPP4711000505', 'Giulia’s', { rekaInfo: reka(450), copies: copies(5001, 'iPhone di Giulia') }],
];

/** A plastic loyalty card that no account has yet. */
export const FREE_LOYALTY_CARD = cardNumberOf('9000001');

/** Two months of shopping, behind an opening line that makes it all add up to `total`. */
function history(now: number, total: number, later: Booking[]): Booking[] {
  const shopping = Array.from({ length: 26 }, (_, index) => {
    const time = now - (54 - 2 * index) * DAY;
    const store = STORES[index % STORES.length];
    return index % 8 === 0
      ? booking(time, LABELS.bonus, 470, store)
      : booking(time, LABELS.purchase, 40 + ((index * 37) % 95), store);
  });
  const lines = [...shopping, ...later];
  return [booking(now - 60 * DAY, LABELS.carriedOver, total - sumOf(lines)), ...lines];
}

/** Each has converted some points yesterday and bought something with the credit. */
function member(now: number, owner: string, points: number, credit: number, exchanged: number) {
  const zelvoId = cardNumberOf(owner);
  const time = now - DAY;
  const account: LoyaltyAccount = {
    zelvoId,
    bookings: history(now, points, [booking(time, LABELS.pointsOut, -exchanged)]),
    exchanges: [{ time, amount: exchanged }],
    media: new Set(),
  };
  const spent = 2385;
  const bookings = [
    booking(now - 9 * DAY, LABELS.topUp, credit + spent - exchanged, STORES[1]),
    booking(now - 4 * DAY, LABELS.purchase, -spent, STORES[0]),
    booking(time, LABELS.pointsIn, exchanged),
  ];
  return { account, paymentCard: { ...newPaymentCard(zelvoId, now), owner, bookings } };
}

export function sampleCards(now: number): Cards {
  const members = [member(now, MARA, 14_280, 4250, 1000), member(now, GIULIA, 35_400, 295_000, 20_000)];
  const giftcards = GIFTCARD_SAMPLES.map(([cardNr, pin, francs, daysLeft, , fields]): StoredGiftcard => ({
    cardNr,
    pin,
    type: GiftcardType.Giftcard,
    name: GIFT,
    emoji: '🎁',
    expiresAt: now + daysLeft * DAY,
    wrongPins: 0,
    bookings: [booking(now - 300 * DAY, LABELS.topUp, francs * 100, STORES[0])],
    ...fields,
  }));
  const staffCards = STAFF_CARD_SAMPLES.map(([cardNr, , fields]): StaffCard => ({
    cardNr,
    employeeNr: `88${cardNr.slice(-3)}`,
    status: StatusEnum.Active,
    copies: [],
    ...fields,
  }));
  return structuredClone({
    giftcards: [...giftcards, ...members.map(({ paymentCard }) => paymentCard)],
    loyalty: new Map(members.map(({ account }) => [account.zelvoId, account])),
    staffCards,
    copiesMade: 0,
  });
}
