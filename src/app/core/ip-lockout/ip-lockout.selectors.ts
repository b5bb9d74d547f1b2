import { createPropertySelectors, StateToken } from '@ngxs/store';

export interface IpLockoutStateModel {
  /** The device's public address; empty when the image host did not answer. */
  userip: string | null;
  ipLockout: boolean;
  isXClientIdRequestHeaderSet: boolean;
}

export const IP_LOCKOUT = new StateToken<IpLockoutStateModel>('ip_lockout');

const fields = createPropertySelectors<IpLockoutStateModel>(IP_LOCKOUT);

export class IpLockoutSelectors {
  static readonly ipLockout = fields.ipLockout;
  static readonly userip = fields.userip;
  static readonly isXClientIdRequestHeaderSet = fields.isXClientIdRequestHeaderSet;
}
