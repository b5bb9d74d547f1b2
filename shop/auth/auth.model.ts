import type { LoginType } from '@app/auth/auth.model';
import type { Account, DeliveryAddress } from '@app/auth/user/user.model';

/** Through which door a customer came in: the shop login or the loyalty id. */
export const CLIENT_IDS = ['mobile', 'mobile-zelvo-id'] as const;
export type ClientId = (typeof CLIENT_IDS)[number];

export interface PasswordHash {
  salt: string;
  cost: number;
  key: string;
}

export interface Login {
  email: string;
  password: PasswordHash;
}

export interface Customer {
  account: Account;
  /** All in Switzerland, which each reply names in its own language. */
  addresses: Omit<DeliveryAddress, 'country'>[];
  /** With both, the accounts are linked, and only the loyalty id signs in. */
  logins: Partial<Record<LoginType, Login>>;
  blocked?: boolean;
}

export interface Session {
  customerId: string;
  clientId: ClientId;
  deviceId: string;
  accessToken: string;
  refreshToken: string;
  /** Both tokens age from here. */
  renewedAt: number;
}

export interface TemporaryToken {
  customerId: string;
  clientId: ClientId;
  expiresAt: number;
}

/** A customer's stay on the web pages. */
export interface Visit {
  /** Travels in the forms in place of the access token, which the app may replace while a page is open. */
  ticket: string;
  customer: Customer;
  /** The app's session that led here. Without one, the customer has signed in on the page itself. */
  session?: Session;
  expiresAt: number;
}
