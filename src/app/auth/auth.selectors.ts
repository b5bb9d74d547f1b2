import { Selector, StateToken } from '@ngxs/store';
import type { LoginType, OAuthToken } from './auth.model';

export interface AuthStateModel {
  loginType: LoginType | null;
  oAuthToken: OAuthToken | null;
}

export const AUTH = new StateToken<AuthStateModel>('auth');

export class AuthSelectors {
  @Selector([AUTH])
  static accessToken({ oAuthToken }: AuthStateModel) {
    return oAuthToken?.access_token ?? null;
  }

  @Selector([AUTH])
  static loginType({ loginType }: AuthStateModel) {
    return loginType;
  }

  /** True from the moment a login begins, which is earlier than the user state's `isLoggedIn`. */
  @Selector([AUTH])
  static hasSession({ loginType, oAuthToken }: AuthStateModel) {
    return Boolean(loginType ?? oAuthToken);
  }
}
