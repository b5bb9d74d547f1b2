import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';
import { LoginType } from '../auth.model';
import type { Account, DeliveryAddress } from './user.model';

export interface UserStateModel {
  /** A login has completed. The account is there earlier, while new terms wait to be accepted. */
  isLoggedIn: boolean;
  loginType: LoginType | null;
  /** When the last login or renewal completed. */
  lastLogin: number;
  account?: Account;
  deliveryAddresses?: DeliveryAddress[];
}

export const USER = new StateToken<UserStateModel>('user');

const fields = createPropertySelectors<UserStateModel>(USER);

export class UserSelectors {
  static readonly isLoggedIn = fields.isLoggedIn;
  static readonly loginType = fields.loginType;

  /** Coupons and stamp passes hang on the loyalty card, which the shop login does not open. */
  @Selector([USER])
  static isLoggedInWithZelvoId({ isLoggedIn, loginType }: UserStateModel) {
    return isLoggedIn && loginType === LoginType.ZelvoId;
  }

  static readonly account = fields.account;
  static readonly deliveryAddresses = fields.deliveryAddresses;

  @Selector([UserSelectors.account])
  static email(account?: Account) {
    return account?.email ?? '';
  }

  @Selector([UserSelectors.account])
  static hasZelvo(account?: Account) {
    return Boolean(account?.zelvo);
  }

  @Selector([UserSelectors.account])
  static vemoEmployeeId(account?: Account) {
    return account?.vemoEmployeeId;
  }

  @Selector([UserSelectors.account])
  static uvaliaWithZvid(account?: Account) {
    return account?.uvalia;
  }

  @Selector([UserSelectors.account])
  static uvaliaWithShopLogin(account?: Account) {
    return Boolean(account?.uvaliaWithShopLogin);
  }

  @Selector([UserSelectors.account])
  static uvaliaMember(account?: Account) {
    return Boolean(account?.uvaliaWithShopLogin || account?.uvalia);
  }
}
