/** Through which door a customer came in: the shop login or the loyalty id. */
export const CLIENT_IDS = ['mobile', 'mobile-zelvo-id'] as const;
export type ClientId = (typeof CLIENT_IDS)[number];

export interface Customer {
  id: string;
  email: string;
  password: string;
  /** The shop login has been replaced by a loyalty id. */
  linkedToZelvoId?: boolean;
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
