import { AddressType } from '@app/auth/user/user.model';
import { addDays, swissTime } from '../core/time';
import { FurtherPaymentType, isOnline, type Purchase, type StoredOrder } from './orders.model';

/** How long a purchase can be rated and complained about, and its invoice stays open. */
const DAYS_OF_GRACE = 30;

const APPLIANCES = ['4041', '4042', '4043', '4044', '4045'];

/** Nobody packs or drives here: the shop's clock alone moves an order on. */
export type Progress = 'received' | 'packed' | 'completed' | 'canceled';

export function progressOf(purchase: Purchase, now: number): Progress {
  if (!isOnline(purchase)) return 'completed';
  if (purchase.isCanceled) return 'canceled';
  const { date, time } = swissTime(now);
  const { slot, isPackedEarly } = purchase;
  if (`${date} ${time}` >= `${slot.date} ${slot.to}`) return 'completed';
  return isPackedEarly || date === slot.date ? 'packed' : 'received';
}

export const isOpen = (purchase: Purchase, now: number) => ['received', 'packed'].includes(progressOf(purchase, now));

export const isPickedUp = ({ address }: StoredOrder) => address.addressType === AddressType.PICKUP;

/** The day on which the customer got, or will get, the goods. */
export const dayOf = (purchase: Purchase) =>
  isOnline(purchase) ? purchase.slot.date : swissTime(purchase.createdAt).date;

const isRecent = (purchase: Purchase, now: number) =>
  progressOf(purchase, now) === 'completed' && swissTime(now).date <= addDays(dayOf(purchase), DAYS_OF_GRACE);

export const canBeRated = (order: StoredOrder, now: number) => !order.stars && isRecent(order, now);

export const takesComplaint = (purchase: Purchase, now: number) => !purchase.complaint && isRecent(purchase, now);

export const isUnpaid = (purchase: Purchase, now: number) =>
  purchase.paymentType === FurtherPaymentType.Invoice && isRecent(purchase, now);

export function linesUnderWarranty(purchase: Purchase, now: number) {
  return progressOf(purchase, now) === 'completed'
    ? purchase.lines.filter(({ code }) => APPLIANCES.includes(code))
    : [];
}
