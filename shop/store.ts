import type { WinelistItem } from '@app/lists/wine-list/wine-list.model';
import type { Customer, Session, TemporaryToken, Visit } from './auth/auth.model';
import { CUSTOMERS } from './auth/customers.data';
import type { Cards } from './cards/cards.model';
import { sampleCards } from './cards/samples.data';
import type { AgeCheck, StoredCart } from './cart/cart.model';
import { CARTS } from './cart/carts.data';
import { ARTICLES } from './catalogue/articles.data';
import type { Article, Category } from './catalogue/catalogue.model';
import { CATEGORIES } from './catalogue/categories.data';
import type { Config } from './counters/counters.model';
import type { Wallet } from './coupons/coupons.model';
import { sampleWallets } from './coupons/sample-wallets';
import type { StoredOrder, StorePurchase } from './orders/orders.model';
import { sampleHistory } from './orders/sample-history';
import { sampleLists } from './lists/lists.data';
import type { StoredList } from './lists/lists.model';
import type { CustomerReview } from './product-details/reviews.model';
import type { Play } from './games/games.model';
import { samplePlays } from './games/games.data';
import { sampleStampBooks } from './stamp-passes/sample-books';
import type { StampBook } from './stamp-passes/stamp-passes.model';
import type { Report } from './reports/reports.model';
import { SAMPLE_FAVORITES } from './stores/stores.data';

/** All that the shop knows. Plain data but for the clock, so that `npm start` can keep it in a file. */
export interface Store {
  serverName: string;
  /** The only clock of the shop, so that tests can move it. */
  now: () => number;
  /** Whether the sample crisis notice is published; `npm start -- --crisis` switches it on. */
  hasCrisisNotice: boolean;
  customers: Customer[];
  /** Counts on, so that a customer number is never given out twice. */
  registrations: number;
  sessions: Set<Session>;
  temporaryTokens: Map<string, TemporaryToken>;
  visits: Map<string, Visit>;
  categories: Category[];
  articles: Article[];
  /** By customer id. */
  couponWallets: Map<string, Wallet>;
  /** By customer id. */
  stampBooks: Map<string, StampBook>;
  /** Of all games, oldest first. */
  plays: Play[];
  /** By customer id. */
  carts: Map<string, StoredCart>;
  /** By customer id. */
  ageChecks: Map<string, AgeCheck>;
  /** By customer id or a guest's device, then by product code. */
  counterChoices: Map<string, Map<string, Config>>;
  /** Oldest first. */
  orders: StoredOrder[];
  storePurchases: StorePurchase[];
  /** Store numbers by customer id. */
  favoriteStores: Map<string, string[]>;
  lists: StoredList[];
  /** By customer id, then by product code. */
  wineLists: Map<string, Map<string, WinelistItem>>;
  cards: Cards;
  reviews: CustomerReview[];
  reports: Report[];
}

declare module 'fastify' {
  interface FastifyInstance {
    store: Store;
  }
}

export function createStore(now: () => number): Store {
  return {
    serverName: 'vemo-local-shop',
    now,
    hasCrisisNotice: false,
    registrations: 0,
    sessions: new Set(),
    temporaryTokens: new Map(),
    visits: new Map(),
    couponWallets: sampleWallets(now()),
    stampBooks: sampleStampBooks(now()),
    plays: samplePlays(now()),
    carts: structuredClone(CARTS),
    ageChecks: new Map(),
    counterChoices: new Map(),
    ...sampleHistory(now()),
    favoriteStores: structuredClone(SAMPLE_FAVORITES),
    lists: sampleLists(now()),
    wineLists: new Map(),
    cards: sampleCards(now()),
    reviews: [],
    reports: [],
    // A copy, so that what one shop changes never reaches the next one in the same process.
    ...structuredClone({ customers: CUSTOMERS, categories: CATEGORIES, articles: ARTICLES }),
  };
}
