/*
 * Finds, checks, registers and links customers, all of them in the store's customer list. Every
 * email is normalised by asStored before it is compared or saved, which lets lookups use plain
 * equality. Linking can merge two customers into one: the holder's login, card, addresses and
 * belongings move over, and then the holder leaves the list.
 */
import type { LoginType } from '@app/auth/auth.model';
import type { Account } from '@app/auth/user/user.model';
import type { Store } from '../store';
import type { Customer } from './auth.model';
import { cardNumberOf, numbersOf } from './customer-numbers';
import { hashPassword, isPassword } from './passwords';

/**
 * Starts far above the sample ids, which count up from 1000001, and has the seven digits that a
 * card number needs.
 */
const FIRST_REGISTERED_ID = 2_000_001;

const asStored = (email: string) => email.trim().toLowerCase();

export const findCustomer = (store: Store, customerId: string) =>
  store.customers.find(({ account }) => account.customerId === customerId);

/** One address belongs to one customer, whichever door it opens. */
export const findByEmail = (store: Store, email: string) =>
  store.customers.find(({ logins }) => Object.values(logins).some((login) => login.email === asStored(email)));

export function authenticate(store: Store, door: LoginType, email: string, password: string): Customer | undefined {
  const customer = findByEmail(store, email);
  const login = customer?.logins[door];
  // The email is compared again because the two logins of a linked customer can have different
  // addresses. One found through the address of the other door is refused here.
  return login?.email === asStored(email) && isPassword(password, login.password) ? customer : undefined;
}

/**
 * Does not look for an existing customer with this email, so callers have to make sure first that
 * it is free.
 */
export function register(
  store: Store,
  door: LoginType,
  details: Partial<Account> & { email: string },
  password: string,
): Customer {
  const email = asStored(details.email);
  // The derived numbers and the normalised email come after the details, so details passed in
  // cannot replace them.
  const customer = {
    account: { ...details, ...numbersOf(String(FIRST_REGISTERED_ID + store.registrations++)), email },
    addresses: [],
    logins: { [door]: { email, password: hashPassword(password) } },
  };
  store.customers.push(customer);
  return customer;
}

/**
 * @param holder Who has the loyalty id so far, and gives way to this customer. Without one, the shop login's address and
 * password become a new id.
 */
export function linkToZelvoId(store: Store, { account, addresses, logins }: Customer, holder?: Customer): void {
  // Cloned so that the two logins do not share one object, and a later change to one leaves the
  // other alone.
  logins.ZelvoId = holder?.logins.ZelvoId ?? structuredClone(logins.Shop);
  // The holder's card wins, since it is the one already in use; a new number is made only if
  // neither side has one.
  account.zelvo = holder?.account.zelvo ?? account.zelvo ?? cardNumberOf(account.customerId);
  account.uvalia = Boolean(account.uvaliaWithShopLogin || holder?.account.uvalia);
  account.uvaliaWithShopLogin = false;
  if (!holder) return;

  // Copied even when unset, because the terms belong to the loyalty id that is taken over.
  account.userHasNotAcceptedMostRecentAGBError = holder.account.userHasNotAcceptedMostRecentAGBError;
  account.kinfolio ||= holder.account.kinfolio;
  account.tavrel ||= holder.account.tavrel;
  addresses.push(...holder.addresses);
  handOver(store, holder.account.customerId, account.customerId);
  store.customers = store.customers.filter((customer) => customer !== holder);
}

/** What somebody has collected and bought with a loyalty id goes with it. */
function handOver(store: Store, from: string, to: string): void {
  const { couponWallets, stampBooks, cards, plays, orders, storePurchases } = store;
  moveEntry(couponWallets, from, to);
  moveEntry(stampBooks, from, to);
  for (const card of cards.giftcards) if (card.owner === from) card.owner = to;
  for (const record of [...plays, ...orders, ...storePurchases]) if (record.customerId === from) record.customerId = to;
}

/**
 * An entry under the old id replaces the one under the new id; without one, the new id keeps its
 * own. The two ids must differ, or the delete would remove what was just set.
 */
function moveEntry<T>(entries: Map<string, T>, from: string, to: string): void {
  const entry = entries.get(from);
  if (entry) entries.set(to, entry);
  entries.delete(from);
}
