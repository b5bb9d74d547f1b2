import { appDate } from '@common/utils/app-date';
import { isActive } from '../coupon-rules';
import type { Dc } from '../coupons.model';

const KEYS = {
  'dc-tile': { days: 'app.digital.coupons.timeLeft.days', hours: 'app.digital.coupons.timeLeft.hours' },
  'dc-detail': { days: 'app.digital.coupons.active.timeLeft.days', hours: 'app.digital.coupons.active.timeLeft.hours' },
  'dc-mini-tile': {
    days: 'app.digital.coupons.shoppingList.timeLeft.days',
    hours: 'app.digital.coupons.shoppingList.timeLeft.hours',
  },
};
export type DcDisplayType = keyof typeof KEYS;

const COUNTED_IN_HOURS = 48;

interface TimeLeft {
  key: string;
  params: Record<string, string | number>;
}

/** An active coupon counts down to its end, and every other names the day. Nothing without a readable end. */
export function timeLeft(dc: Dc, displayType: DcDisplayType, language: string): TimeLeft | undefined {
  const end = appDate(dc.endDate ?? '', 'YYYY-MM-DDTHH:mm:ss.SSSZZ');
  if (!end.isValid()) return undefined;

  const endDate = end.locale(language).format('L');
  const left = appDate.duration(end.diff());
  // A stored list can be older than the end of an active coupon.
  const isOver = left.asMilliseconds() < 0;
  if (!isActive(dc) || isOver) return { key: 'app.digital.coupons.validuntil', params: { date: endDate } };

  const hours = Math.floor(left.asHours());
  if (hours < COUNTED_IN_HOURS)
    return { key: KEYS[displayType].hours, params: { hours, minutes: left.minutes(), endDate } };
  return { key: KEYS[displayType].days, params: { days: Math.floor(left.asDays()), endDate } };
}
