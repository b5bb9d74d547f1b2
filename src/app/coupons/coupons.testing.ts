import type { Dc } from './coupons.model';

/** An open and visible coupon of the app, unless the fields say otherwise. */
export const coupon = (code: string, fields: Partial<Dc> = {}): Dc => ({
  code,
  status: 'OPEN',
  displayStatus: 'VISIBLE',
  channels: ['VEMO'],
  objective: 'ZZL',
  ...fields,
});

export const group = (code: string, statuses: Dc['status'][], fields: Partial<Dc> = {}): Dc =>
  coupon(code, {
    group: { children: statuses.map((status, index) => coupon(`${code}${index + 1}`, { status })) },
    ...fields,
  });
