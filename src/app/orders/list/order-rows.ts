import { appDate } from '@common/utils/app-date';
import { isOpen, type Order } from '../orders.model';

/** The info box follows the third order. */
const INFOBOX_POSITION = 3;

interface OrdersMonthGroup {
  /** Local midnight of the month's first day. Missing for the orders that name no date. */
  month?: Date;
  orders: Order[];
}

export interface OrderRow {
  order: Order;
  /** On the first row of a group. */
  heading?: 'open' | Date;
  isBeforeInfoBox: boolean;
}

/** The groups come in the order of their first order. */
export function groupOrdersByMonth(orders: Order[]): OrdersMonthGroup[] {
  const groups = new Map<number | undefined, OrdersMonthGroup>();
  for (const order of orders) {
    const date = order.orderCreated || order.deliveryDate;
    const month = date ? appDate(date).startOf('month').toDate() : undefined;
    const group = groups.get(month?.getTime()) ?? { month, orders: [] };
    group.orders.push(order);
    groups.set(month?.getTime(), group);
  }
  return [...groups.values()];
}

export const flatRows = (orders: Order[]) => withInfoBox(rowsOf(orders));

/** The open orders come first, and do not count towards the place of the info box. */
export function groupedRows(orders: Order[]): OrderRow[] {
  const months = groupOrdersByMonth(orders.filter((order) => !isOpen(order)));
  const past = months.flatMap(({ month, orders: ofMonth }) => rowsOf(ofMonth, month));
  return [...rowsOf(orders.filter(isOpen), 'open'), ...withInfoBox(past)];
}

function rowsOf(orders: Order[], heading?: OrderRow['heading']): OrderRow[] {
  return orders.map((order, index) => ({ order, heading: index ? undefined : heading, isBeforeInfoBox: false }));
}

function withInfoBox(rows: OrderRow[]): OrderRow[] {
  const position = Math.min(INFOBOX_POSITION, rows.length) - 1;
  return rows.map((row, index) => ({ ...row, isBeforeInfoBox: index === position }));
}
