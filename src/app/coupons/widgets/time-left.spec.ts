import { startApp } from '@testing/app';
import { render } from '@testing/render';
import { coupon } from '../coupons.testing';
import { DcTimeLeftComponent } from './dc-time-left.component';
import { timeLeft } from './time-left';

const HOUR = 3_600_000;
/** At an hour when it is the same day nearly everywhere. */
const END = '2030-05-31T13:00:00.000+0200';
const endDate = '31.05.2030';

const leftAt = (msBeforeEnd: number, status: 'ACTIVE' | 'OPEN' = 'ACTIVE') => {
  vi.useFakeTimers({ now: Date.UTC(2030, 4, 31, 11) - msBeforeEnd });
  return timeLeft(coupon('a', { status, endDate: END }), 'dc-tile', 'de');
};

it.each([
  [48 * HOUR - 30_000, 'timeLeft.hours', { hours: 47, minutes: 59, endDate }],
  [48 * HOUR, 'timeLeft.days', { days: 2, endDate }],
  [(40 * 24 + 5) * HOUR, 'timeLeft.days', { days: 40, endDate }],
  [-1000, 'validuntil', { date: endDate }],
])('%i ms before its end, an active coupon says %s', (ms, key, params) => {
  expect(leftAt(ms)).toEqual({ key: `app.digital.coupons.${key}`, params });
});

it('counts down only for an active coupon', () => {
  expect(leftAt(HOUR, 'OPEN')?.key).toBe('app.digital.coupons.validuntil');
});

it('says nothing without an end', () => {
  expect(timeLeft(coupon('a'), 'dc-tile', 'de')).toBeUndefined();
});

it('is worked out anew at a return to the app, also without a network', async () => {
  vi.useFakeTimers({ now: Date.UTC(2030, 4, 31, 5) });
  const app = await startApp();
  const line = render(DcTimeLeftComponent, { dc: coupon('a', { status: 'ACTIVE', endDate: END }) });
  const words = () => line.all('span')[0]?.textContent.trim();
  expect(words()).toBe('app.digital.coupons.timeLeft.hours');
  // The session check gets no answer, so the app does not become ready.
  await app.pauseFor(8 * HOUR);
  line.set();
  expect(words()).toBe('app.digital.coupons.validuntil');
});
