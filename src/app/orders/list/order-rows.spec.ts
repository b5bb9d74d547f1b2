import type { Order } from '../orders.model';
import { flatRows, groupedRows, groupOrdersByMonth, type OrderRow } from './order-rows';

const past = (orderId: string, orderCreated: string): Order => ({ orderId, orderCreated, isLegacyOrder: true });
const open = (orderId: string): Order => ({ orderId });

const drawn = (rows: OrderRow[]) =>
  rows
    .flatMap(({ heading, order, isBeforeInfoBox }) => [
      heading instanceof Date ? `[${heading.getMonth() + 1}]` : heading && `[${heading}]`,
      order.orderId,
      isBeforeInfoBox && 'info',
    ])
    .filter(Boolean)
    .join(' ');

const MIXED = [
  past('a', '2030-05-20'),
  open('x'),
  past('b', '2030-04-02'),
  past('c', '2030-05-01'),
  past('d', '2029-05-09'),
];

it.each([
  ['[open] x [5] a c [4] b info [5] d', MIXED],
  ['[5] a [4] b info', [past('a', '2030-05-20'), { orderId: 'b', deliveryDate: '2030-04-01', isCanceled: true }]],
  ['[open] x y', [open('x'), open('y')]],
  ['a info', [{ orderId: 'a', isLegacyOrder: true }]],
])('groups to %s', (expected, orders) => {
  expect(drawn(groupedRows(orders))).toBe(expected);
});

it('keeps the server’s order under another sort, and counts open orders there', () => {
  expect(drawn(flatRows(MIXED))).toBe('a x b info c d');
});

describe.each(['Europe/Zurich', 'Pacific/Honolulu'])('in %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone));
  afterEach(() => void vi.unstubAllEnvs());

  it('finds and names a group by the local month', () => {
    const justAfterMidnight = new Date(2030, 5, 1, 0, 30).toISOString();
    const justBeforeMidnight = new Date(2030, 4, 31, 23, 30).toISOString();
    const orders = [past('a', justAfterMidnight), past('b', justAfterMidnight), past('c', justBeforeMidnight)];
    expect(groupOrdersByMonth(orders).map(({ month }) => month)).toEqual([new Date(2030, 5), new Date(2030, 4)]);
  });
});
