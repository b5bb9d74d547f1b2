import { ChannelCode } from '@app/coupons/coupons.model';
import { DspStatus } from '@app/stamp-passes/stamp-passes.model';
import { pathTo, requireArticle } from '../catalogue/catalogue';
import type { Article } from '../catalogue/catalogue.model';
import { sum } from '../core/sum';
import { grantCoupon } from '../coupons/wallets';
import type { OrderLine, StoredOrder } from '../orders/orders.model';
import type { Store } from '../store';
import { PASSES } from './passes.data';
import type { Card, Goal, Level, Pass, Prize, StampBook } from './stamp-passes.model';

export function bookOf({ stampBooks }: Store, customerId: string): StampBook {
  const book: StampBook = stampBooks.get(customerId) ?? { cards: new Map(), rewards: [] };
  stampBooks.set(customerId, book);
  return book;
}

export const cardOf = (book: StampBook | undefined, { code }: Pass): Card =>
  book?.cards.get(code) ?? { status: DspStatus.Open, collected: 0 };

export function changeCard(book: StampBook, pass: Pass, change: Partial<Card>): void {
  book.cards.set(pass.code, { ...cardOf(book, pass), ...change });
}

export const lengthOf = ({ goals }: Level) => goals.at(-1)?.[0] ?? 0;

/** How much has to be collected before the level at this position begins. */
export const startOf = ({ levels }: Pass, position: number) => sum(levels.slice(0, position), lengthOf);

const totalOf = (pass: Pass) => startOf(pass, pass.levels.length);

/** Of all levels, counted from the start of the pass. */
export const goalsOf = (pass: Pass): Goal[] =>
  pass.levels.flatMap(({ goals }, position) => goals.map(([at, prize]): Goal => [startOf(pass, position) + at, prize]));

export function statusOf(book: StampBook | undefined, pass: Pass): DspStatus {
  const { status, collected } = cardOf(book, pass);
  if (collected >= totalOf(pass)) return DspStatus.Complete;
  return pass.isStopped ? DspStatus.Stopp : status;
}

export const hasEnded = ({ daysLeft }: Pass) => daysLeft < 0;

export const activePasses = (book?: StampBook) =>
  PASSES.filter((pass) => !hasEnded(pass) && statusOf(book, pass) === DspStatus.Active);

export function countsFor(store: Store, { channels, categoryId, trait }: Pass, article: Article): boolean {
  if (!channels.includes(ChannelCode.Online) || article.bundle) return false;
  if (trait) return Boolean(article[trait]);
  return !categoryId || pathTo(store, article.categoryId).some(({ id }) => id === categoryId);
}

/**
 * Stamps every pass that the customer collects on, and hands out the prizes of the goals that this reaches. Returns
 * what each pass has gained.
 */
export function collectStamps(store: Store, { customerId, lines }: Pick<StoredOrder, 'customerId' | 'lines'>) {
  const book = bookOf(store, customerId);
  const stamps: Record<string, number> = {};
  for (const pass of activePasses(book)) {
    const before = cardOf(book, pass).collected;
    const collected = Math.min(before + earnedWith(store, pass, lines), totalOf(pass));
    changeCard(book, pass, { collected });
    stamps[pass.code] = collected - before;

    const reached = goalsOf(pass).filter(([at]) => before < at && at <= collected);
    for (const [, prize] of reached) {
      book.rewards.push({ code: `R${book.rewards.length + 1}`, ...handOut(store, customerId, prize) });
    }
  }
  return stamps;
}

/** A prize stays with the customer, and so do its stamps: otherwise the next order would earn it again. */
export function takeBackStamps(store: Store, { customerId, stamps = {} }: Pick<StoredOrder, 'customerId' | 'stamps'>) {
  const book = bookOf(store, customerId);
  for (const pass of PASSES.filter(({ code }) => stamps[code])) {
    const { collected } = cardOf(book, pass);
    const lastGoal = goalsOf(pass).findLast(([at]) => at <= collected)?.[0] ?? 0;
    changeCard(book, pass, { collected: Math.max(collected - (stamps[pass.code] ?? 0), lastGoal) });
  }
}

/** A prize that is a coupon is among the customer's coupons from now on. */
export const handOut = (store: Store, customerId: string, prize: Prize) => ({
  prize,
  at: store.now(),
  couponCode: prize.coupon && grantCoupon(store, customerId, prize.coupon),
});

function earnedWith(store: Store, pass: Pass, lines: OrderLine[]): number {
  const counting = lines.filter(({ code }) => countsFor(store, pass, requireArticle(store, code)));
  if (pass.counts === 'stamps') return sum(counting, ({ quantity }) => quantity);
  return Math.floor(sum(counting, ({ total }) => total) / 100);
}
