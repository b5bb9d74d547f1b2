import { randomUUID } from 'node:crypto';
import { AddressType } from '@app/auth/user/user.model';
import type { Product } from '@app/product/product.model';
import type { FastifyRequest } from 'fastify';
import type { Customer } from '../auth/auth.model';
import { sessionOf } from '../auth/sessions';
import { findArticle } from '../catalogue/catalogue';
import type { Article } from '../catalogue/catalogue.model';
import type { Store } from '../store';
import type { StoredCart } from './cart.model';

export function cartOf(store: Store, customer: Customer): StoredCart {
  return store.carts.get(customer.account.customerId) ?? startCart(store, customer);
}

export function startCart(store: Store, { account }: Customer, address?: StoredCart['address']): StoredCart {
  const cart = { code: randomUUID(), lines: [], linesAdded: 0, address };
  store.carts.set(account.customerId, cart);
  return cart;
}

export const deliveryAddressOf = (store: Store, customer: Customer) => cartOf(store, customer).address;

export const isPickup = ({ address }: Pick<StoredCart, 'address'>) => address?.addressType === AddressType.PICKUP;

export const isWinefairCart = (store: Store, { lines }: StoredCart) =>
  lines.some(({ code }) => findArticle(store, code)?.wineFair);

export const lineOf = (cart: StoredCart | undefined, code: string) => cart?.lines.find((line) => line.code === code);

export function removeLines(cart: StoredCart, codes: string[]): void {
  cart.lines = cart.lines.filter(({ code }) => !codes.includes(code));
}

/** The fields of a product record that depend on the caller's cart. */
export function cartFields({ code }: Article, request: FastifyRequest): Partial<Product> {
  const session = sessionOf(request);
  const cart = session && request.server.store.carts.get(session.customerId);
  return { quantityInCart: lineOf(cart, code)?.quantity };
}
