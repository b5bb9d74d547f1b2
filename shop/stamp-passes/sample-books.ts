/*
 * Creates the stamp book that one sample customer starts with, covering passes and rewards in many
 * different states. Cards and rewards are built anew on every call, as later stamps and changes
 * are written into them.
 */
import { DspStatus } from '@app/stamp-passes/stamp-passes.model';
import { SEASONED_CUSTOMER } from '../coupons/sample-wallets';
import { DAY, MINUTE } from '../core/time';
import { PRIZES } from './prizes.data';
import type { Card, EarnedReward, StampBook } from './stamp-passes.model';

const { Open, Active, Closed } = DspStatus;

export function sampleStampBooks(now: number): Map<string, StampBook> {
  const cards = new Map<string, Card>([
    ['COFFEE', { status: Active, collected: 7 }],
    ['BREAD', { status: Active, collected: 47 }],
    ['ORGANIC', { status: Active, collected: 9 }],
    ['FRUIT', { status: Active, collected: 10 }],
    ['LUNCH', { status: Active, collected: 3 }],
    ['BABY', { status: Closed, collected: 2 }],
    ['CHOCOLATE', { status: Open, collected: 0, isHidden: true }],
    ['BISCUITS', { status: Active, collected: 10 }],
    ['ICE', { status: Active, collected: 4 }],
  ]);
  // The extra 37 minutes per day give the rewards different times of day: one day ago means 24
  // hours and 37 minutes ago. `daysAgo(70)` lies almost 72 days back, beyond the 60 days of
  // validity, which makes R1 the expired sample.
  const daysAgo = (days: number) => now - days * (DAY + 37 * MINUTE);
  // The two coupons are from passes of last season, and are found in her sample wallet.
  const rewards: EarnedReward[] = [
    { code: 'R1', prize: PRIZES.pan, at: daysAgo(70), isRead: true },
    { code: 'R2', prize: PRIZES.fiveFrancs, at: daysAgo(28), isRead: true, couponCode: 'BISCUITS' },
    { code: 'R3', prize: PRIZES.cake, at: daysAgo(12), isRead: true, couponCode: 'BREAD' },
    { code: 'R4', prize: PRIZES.herbs, at: daysAgo(10), isRead: true },
    { code: 'R5', prize: PRIZES.picnic, at: daysAgo(8), isRead: true },
    { code: 'R6', prize: PRIZES.croissant, at: daysAgo(3) },
    { code: 'R7', prize: PRIZES.knife, at: daysAgo(1) },
  ];
  // Any other customer gets an empty book from `bookOf` on first use.
  return new Map([[SEASONED_CUSTOMER, { cards, rewards }]]);
}
