import { Selector, StateToken } from '@ngxs/store';

export interface IpLockoutStateModel {
  /** The device's public address; empty when the image host did not answer. */
  userip: string | null;
  ipLockout: boolean;
  isXClientIdRequestHeaderSet: boolean;
}

export const IP_LOCKOUT = new StateToken<IpLockoutStateModel>('ip_lockout');

export class IpLockoutSelectors {
  @Selector([IP_LOCKOUT])
  static ipLockout({ ipLockout }: IpLockoutStateModel) {
    return ipLockout;
  }

  @Selector([IP_LOCKOUT])
  static userip({ userip }: IpLockoutStateModel) {
    return userip;
  }

  @Selector([IP_LOCKOUT])
  static isXClientIdRequestHeaderSet({ isXClientIdRequestHeaderSet }: IpLockoutStateModel) {
    return isXClientIdRequestHeaderSet;
  }
}
