import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';
import type { CustomerStatus, LoginType, OAuthToken } from './auth.model';

export interface AuthStateModel {
  isLoginTriggerOpen: boolean;
  /** Shows the app's loading spinner. */
  loginPending: boolean;
  tokenRefreshPending: boolean;
  /** A login has got its token, but not yet the account. Stored, so that a restart can go on with that login. */
  isAwaitingAccount: boolean;
  loginType: LoginType | null;
  /** The shop customers who have been asked to link their wine-club membership to a loyalty id. */
  uvaliaZvidLinkDismissed: string[];
  oAuthToken: OAuthToken | null;
  customerStatus: CustomerStatus | null;
}

export const AUTH = new StateToken<AuthStateModel>('auth');

const fields = createPropertySelectors<AuthStateModel>(AUTH);

export class AuthSelectors {
  @Selector([AUTH])
  static accessToken({ oAuthToken }: AuthStateModel) {
    return oAuthToken?.access_token || null;
  }

  @Selector([AUTH])
  static refreshToken({ oAuthToken }: AuthStateModel) {
    return oAuthToken?.refresh_token || null;
  }

  static readonly loginPending = fields.loginPending;
  static readonly isLoginTriggerOpen = fields.isLoginTriggerOpen;
  static readonly customerStatus = fields.customerStatus;
  static readonly loginType = fields.loginType;

  /** True from the moment a login begins, which is earlier than the user state's `isLoggedIn`. */
  @Selector([AUTH])
  static hasSession({ loginType, oAuthToken }: AuthStateModel) {
    return Boolean(loginType ?? oAuthToken);
  }
}
