import { DcStatus } from '@app/coupons/coupons.model';
import { DAY, MINUTE } from '../core/time';
import type { Mark, Wallet } from './coupons.model';

const { OPEN, ACTIVE, NOTICE, COMPLETE } = DcStatus;

/** Mara Huber, the sample customer who has been using her coupons, stamp passes and games for a while. */
export const SEASONED_CUSTOMER = '1000003';

export function sampleWallets(now: number): Map<string, Wallet> {
  const marks = new Map<string, Mark>([
    ['BREAD', { status: ACTIVE }],
    ['LUNCH', { status: ACTIVE }],
    ['CHOCOLATE', { status: NOTICE }],
    ['BEER', { status: OPEN, isHidden: true }],
    ['BISCUITS', { status: COMPLETE }],
    ['FRUIT-1', { status: COMPLETE }],
    ['FRUIT-2', { status: ACTIVE }],
    ['FRUIT-3', { status: NOTICE }],
    ['FRUIT-6', { status: OPEN, isHidden: true }],
  ]);
  const redemptions = [
    { code: 'FRUIT-1', at: now - 12 * DAY - 95 * MINUTE, storeName: 'Vemo Chur' },
    { code: 'ORGANIC', at: now - 6 * DAY - 40 * MINUTE, storeName: 'vemo@home' },
    { code: 'BISCUITS', at: now - 2 * DAY - 160 * MINUTE, storeName: 'Vemo Chur' },
  ];
  return new Map([[SEASONED_CUSTOMER, { marks, prizes: new Map<string, string>(), redemptions }]]);
}
