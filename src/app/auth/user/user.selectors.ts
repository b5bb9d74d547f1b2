import { Selector, StateToken } from '@ngxs/store';
import type { LoginType } from '../auth.model';
import type { Account } from './user.model';

export interface UserStateModel {
  isLoggedIn: boolean;
  loginType: LoginType | null;
  account: Account | null;
}

export const USER = new StateToken<UserStateModel>('user');

export class UserSelectors {
  @Selector([USER])
  static isLoggedIn({ isLoggedIn }: UserStateModel) {
    return isLoggedIn;
  }

  @Selector([USER])
  static account({ account }: UserStateModel) {
    return account;
  }
}
