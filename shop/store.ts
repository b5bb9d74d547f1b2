import type { Customer, Session, TemporaryToken, Visit } from './auth/auth.model';
import { CUSTOMERS } from './auth/customers.data';
import type { Article, Category } from './catalogue/catalogue.model';
import { CATEGORIES } from './catalogue/categories.data';
import { FRESH_FOOD } from './catalogue/fresh-food.data';
import { PANTRY } from './catalogue/pantry.data';
import type { Report } from './reports/reports.model';

/** All that the shop knows. Nothing outlives the process. */
export interface Store {
  serverName: string;
  /** The only clock of the shop, so that tests can move it. */
  now: () => number;
  customers: Customer[];
  /** Counts on, so that a customer number is never given out twice. */
  registrations: number;
  sessions: Set<Session>;
  temporaryTokens: Map<string, TemporaryToken>;
  visits: Map<string, Visit>;
  categories: Category[];
  articles: Article[];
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
    registrations: 0,
    sessions: new Set(),
    temporaryTokens: new Map(),
    visits: new Map(),
    reports: [],
    // A copy, so that what one shop changes never reaches the next one in the same process.
    ...structuredClone({ customers: CUSTOMERS, categories: CATEGORIES, articles: [...FRESH_FOOD, ...PANTRY] }),
  };
}
