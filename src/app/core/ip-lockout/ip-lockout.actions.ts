import type { IpLockoutType } from './ip-lockout.model';

export class SetIpLockout {
  static readonly type = '[IpLockout] set ip lockout';
  constructor(
    readonly userip: string,
    readonly type: IpLockoutType,
  ) {}
}

export class ClearIpLockout {
  static readonly type = '[IpLockout] clear ip lockout';
}

/** Flips the switch. */
export class SetXClientIdRequestHeader {
  static readonly type = '[IpLockout] set X-Client-ID request header';
}
