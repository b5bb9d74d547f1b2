import { CUSTOMERS } from '../auth/customers.data';
import type { StoredCart } from './cart.model';

/** What two of the sample customers have left in their carts. All other carts start empty. */
const LEFT_IN_CART: Record<string, string[]> = {
  // The last one has run out since.
  'luc+vin@vemo.example': ['123', '1012', '2012', '1101'],
  // The last one was put in on the web, and cannot be bought in the app.
  'tim@vemo.example': ['1012', '5013'],
};

export const CARTS = new Map<string, StoredCart>(
  CUSTOMERS.flatMap(({ account: { customerId, email = '' } }) => {
    const lines = (LEFT_IN_CART[email] ?? []).map((code, number) => ({ number, code, quantity: 1 }));
    return lines.length ? [[customerId, { code: `${customerId}-0`, lines, linesAdded: lines.length }]] : [];
  }),
);
