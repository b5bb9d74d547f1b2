/*
 * Holds the sample customers in a short form and turns them into full customer records when the
 * module is loaded. Each sample passes through toCustomer, which derives ids, addresses, account
 * data and logins from it. Ids follow from the position in the list, and address ids and card
 * numbers follow from the customer id, so the order of the samples is part of the data.
 */
import { LoginType } from '@app/auth/auth.model';
import { type Account, AddressType, TitleCode } from '@app/auth/user/user.model';
import { type Localized, say } from '../core/language';
import type { Customer } from './auth.model';
import { cardNumberOf, numbersOf } from './customer-numbers';
import { hashPassword } from './passwords';

const { Shop, ZelvoId } = LoginType;
const { Woman, Man, Company } = TitleCode;

/** The sample passwords are printed on the sign-in page: a slow hash would guard nothing, and delay every start. */
const SAMPLE_COST = 16;

/**
 * The order matters, because toCustomer takes the three strings apart by position.
 */
type Place = [line1: string, postalCode: string, town: string];

export interface Sample {
  /**
   * A company has no person's name, so the two words of its name fill the first and last name.
   */
  name: [titleCode: string, first: string, last: string];
  /**
   * Stored exactly as written, while a lookup trims and lower-cases what was typed. It therefore
   * has to be in lower case without outer spaces, or the customer is not found. It must also be
   * unique, as the lookup stops at the first match.
   */
  email: string;
  /**
   * Kept in plain text here; the customer record made from it holds only the hash.
   */
  password: string;
  /**
   * Each door gets a login with the same email and password. ZelvoId also brings a card number.
   * With both doors the sample counts as linked, and the shop login is refused.
   */
  doors: LoginType[];
  language: string;
  /**
   * May be empty, for a customer without an address. The position decides the id: the two homes of
   * customer 1000001 become 1000001-1 and 1000001-2, so a new home belongs at the end if existing
   * ids are to stay.
   */
  homes: Place[];
  /**
   * Becomes one more address behind the homes, and does not use up one of their numbers.
   */
  pickup?: { vstId: string; store: string; place: Place };
  /**
   * Spread over the defaults at the end, so whatever stands here wins, even over derived values
   * such as the card number. An array replaces the default one as a whole.
   */
  account?: Partial<Account>;
  blocked?: boolean;
  /** What there is to try with this customer. */
  trait: Localized;
}

/** Invented people, to be typed into the sign-in forms; their passwords protect nothing. */
export const SAMPLES: Sample[] = [
  {
    name: [Woman, 'Anna', 'Keller'],
    email: 'anna@vemo.example',
    password: 'erdbeere',
    doors: [Shop],
    language: 'de',
    homes: [
      ['Lindenweg 12', '8005', 'Zürich'],
      ['Seestrasse 48', '8712', 'Stäfa'],
    ],
    pickup: { vstId: '1001', store: 'Vemo Zürich Marktgasse', place: ['Marktgasse 3', '8001', 'Zürich'] },
    account: { newsletters: [{ isSubscribed: true }] },
    trait: say(
      'Stammkundin mit drei Adressen',
      'Cliente fidèle avec trois adresses',
      'Cliente abituale con tre indirizzi',
      'A regular with three addresses',
    ),
  },
  {
    name: [Man, 'Luc', 'Favre'],
    email: 'luc+vin@vemo.example',
    password: 'pain+vin & sel=1',
    doors: [Shop],
    language: 'fr',
    homes: [['Chemin des Vignes 7', '1009', 'Pully']],
    trait: say(
      'Sonderzeichen in den Zugangsdaten',
      'Caractères spéciaux dans ses identifiants',
      'Caratteri speciali nelle credenziali',
      'Special characters in his credentials',
    ),
  },
  {
    name: [Woman, 'Mara', 'Huber'],
    email: 'mara@vemo.example',
    password: 'bergkäse',
    doors: [ZelvoId],
    language: 'de',
    homes: [['Alpenblick 5', '7000', 'Chur']],
    account: { uvalia: true, kinfolio: true },
    trait: say(
      'Zelvo-Karte und Mitglied bei Uvalia',
      'Carte Zelvo et membre d’Uvalia',
      'Carta Zelvo e membro di Uvalia',
      'Zelvo card and Uvalia member',
    ),
  },
  {
    name: [Woman, 'Giulia', 'Rossi'],
    email: 'giulia@vemo.example',
    password: 'limone',
    doors: [Shop, ZelvoId],
    language: 'it',
    homes: [['Via dei Castagni 21', '6900', 'Lugano']],
    account: { tavrel: true, vemoEmployeeId: 'CPPD000005001' },
    trait: say(
      'Hat ihr Vemo-Login verknüpft',
      'A associé son login Vemo',
      'Ha collegato il suo login Vemo',
      'Has linked her Vemo login',
    ),
  },
  {
    name: [Man, 'Ben', 'Walker'],
    email: 'ben@vemo.example',
    password: 'pretzel',
    doors: [Shop, ZelvoId],
    language: 'en',
    homes: [['Rheinufer 9', '4057', 'Basel']],
    blocked: true,
    trait: say(
      'Gesperrt, auch beim Vemo-Login',
      'Bloqué, aussi avec le login Vemo',
      'Bloccato, anche con il login Vemo',
      'Blocked, with the Vemo login too',
    ),
  },
  {
    name: [Man, 'Noah', 'Gerber'],
    email: 'noah@vemo.example',
    password: 'zopf',
    doors: [Shop],
    language: 'de',
    homes: [],
    account: { shopUserHasNotAcceptedSpecifiedShopAGBVersionError: true },
    trait: say(
      'Neue AGB warten, noch keine Adresse',
      'Nouvelles conditions générales à accepter, pas encore d’adresse',
      'Nuove condizioni da accettare, nessun indirizzo',
      'New terms waiting, no address yet',
    ),
  },
  {
    name: [Woman, 'Elena', 'Bernasconi'],
    email: 'elena@vemo.example',
    password: 'polenta',
    doors: [ZelvoId],
    language: 'it',
    homes: [['Via al Mulino 4', '6500', 'Bellinzona']],
    account: { userHasNotAcceptedMostRecentAGBError: true },
    trait: say(
      'Neue Zelvo-Bedingungen warten',
      'Nouvelles conditions Zelvo à accepter',
      'Nuove condizioni Zelvo da accettare',
      'New Zelvo terms waiting',
    ),
  },
  {
    name: [Woman, 'Sara', 'Meier'],
    email: 'sara@vemo.example',
    password: 'birchermüesli',
    doors: [Shop],
    language: 'de',
    homes: [['Kirschgarten 16', '6003', 'Luzern']],
    account: { userHasNotAcceptedMostRecentDSVError: true },
    trait: say(
      'Neue Datenschutzerklärung wartet',
      'Nouvelle déclaration de protection des données à accepter',
      'Nuova informativa sulla protezione dei dati da accettare',
      'New privacy policy waiting',
    ),
  },
  {
    name: [Man, 'Reto', 'Caduff'],
    email: 'reto@vemo.example',
    password: 'merlot',
    doors: [Shop],
    language: 'de',
    homes: [['Torkelweg 2', '7304', 'Maienfeld']],
    account: { uvaliaWithShopLogin: true },
    trait: say(
      'Mitglied bei Uvalia über das Vemo-Login',
      'Membre d’Uvalia via le login Vemo',
      'Membro di Uvalia tramite il login Vemo',
      'Uvalia member through the Vemo login',
    ),
  },
  {
    name: [Man, 'Tim', 'Aebischer'],
    email: 'tim@vemo.example',
    password: 'fondue',
    doors: [Shop],
    language: 'de',
    homes: [['Käsereistrasse 30', '3186', 'Düdingen']],
    account: { previouslyLinkedWithZvid: true, shopUserHasNotAcceptedSpecifiedShopAGBVersionError: true },
    trait: say(
      'Früher verknüpft, neue AGB warten',
      'Autrefois associé, nouvelles conditions générales à accepter',
      'In passato collegato, nuove condizioni da accettare',
      'Once linked, new terms waiting',
    ),
  },
  {
    name: [Company, 'Kantine', 'Sonnenhof'],
    email: 'kantine@vemo.example',
    password: 'znüni',
    doors: [Shop],
    language: 'de',
    homes: [['Werkstrasse 80', '8404', 'Winterthur']],
    trait: say('Firmenkonto', 'Compte d’entreprise', 'Account aziendale', 'Business account'),
  },
];

/**
 * The first sample gets 1000001 and the eleventh 1000011. Add new samples at the end: one inserted
 * earlier would shift the ids of all that follow, and with them their cards and address ids. Seven
 * digits also fit the card number, which puts five digits in front and a check digit behind to
 * reach thirteen.
 */
export const CUSTOMERS = SAMPLES.map((sample, index) => toCustomer(sample, String(1_000_001 + index)));

function toCustomer(sample: Sample, id: string): Customer {
  const { email, doors, homes, pickup } = sample;
  const [titleCode, firstName, lastName] = sample.name;
  // Gives an address the customer's own name; the pickup address replaces it afterwards.
  const at = ([line1, postalCode, town]: Place) => ({ firstName, lastName, line1, postalCode, town });

  const addresses: Customer['addresses'] = homes.map((place, index) => ({
    ...at(place),
    id: `${id}-${index + 1}`,
    addressType: AddressType.NORMAL,
  }));
  if (pickup) {
    const { place, store, vstId } = pickup;
    // The store's name takes the place of the last name. The first name is set to undefined
    // explicitly, because the spread below would otherwise leave the customer's first name in
    // front of the store. Store 1001 gives the location id store-1001.
    const station = { firstName: undefined, lastName: store, vstId, locationAddressId: `store-${vstId}` };
    // The station is spread after the place so that its names win. The word in the id keeps it
    // apart from the numbered homes.
    addresses.push({ ...at(place), ...station, id: `${id}-pickup`, addressType: AddressType.PICKUP });
  }

  // The defaults describe a customer without a newsletter or an earlier link; the sample's own
  // account data comes last to override them.
  const account = {
    ...numbersOf(id),
    email,
    titleCode,
    firstName,
    lastName,
    language: { isocode: sample.language },
    newsletters: [{ isSubscribed: false }],
    zelvo: doors.includes(ZelvoId) ? cardNumberOf(id) : undefined,
    previouslyLinkedWithZvid: false,
    ...sample.account,
  };
  // Hashed once for each door, so each login has its own salt, and the stored keys of a linked
  // customer differ although the password is the same.
  const logins = doors.map((door) => [door, { email, password: hashPassword(sample.password, SAMPLE_COST) }] as const);
  // A door that the sample does not list has no entry at all, which is how the sign-in tells
  // whether a customer is linked.
  return { account, addresses, logins: Object.fromEntries(logins), blocked: sample.blocked };
}
