import {
  LoginTriggerType,
  type LoginType,
  type UserCredentials,
  type ZvidLoginOptions,
  ZvidLoginType,
} from './auth.model';

/** Opens the login, unless it is open. */
export class TriggerLogin {
  static readonly type = '[Auth] trigger login';
  constructor(readonly loginTriggerType: LoginTriggerType = LoginTriggerType.DEFAULT) {}
}

export class SetLoginTriggerOpen {
  static readonly type = '[Auth] set loginTrigger open boolean';
  constructor(readonly isLoginTriggerOpen: boolean) {}
}

/* Every way in waits for a logout that is still under way. */

/** Opens the loyalty programme's sign-in page. Its outcome comes back as a link. */
export class ZvidLogin {
  static readonly type = '[Auth] zv-id login';
  constructor(readonly zvidLoginOptions: ZvidLoginOptions = { zvidLoginType: ZvidLoginType.LOGINWITHZVID }) {}
}

export class RegisterUser {
  static readonly type = '[Auth] register user';
}

export class GetTokenShopLogin {
  static readonly type = '[Auth] get oAuth token with shop-login credentials';
  constructor(readonly userCredentials: UserCredentials) {}
}

export class GetTokenFromTempRefreshToken {
  static readonly type = '[Auth] get oAuth token with temporary refresh_token from ZV-ID Login';
  constructor(readonly payload: { refresh_token: string; loginType: LoginType }) {}
}

/** A new token has been stored. The login is announced later, once the account allows it. */
export class AuthComplete {
  static readonly type = '[Auth] auth completed successfully';
  constructor(readonly tokenRefresh = false) {}
}

export class AuthFailed {
  static readonly type = '[Auth] auth failed';
  constructor(readonly tokenRefresh = false) {}
}

export class LinkZvidToShopForUvaliaUser {
  static readonly type = '[Auth] link shop to ZV-ID for Uvalia members';
  constructor(readonly zvidLoginType: ZvidLoginType = ZvidLoginType.SHOPLOGINHASUVALIAMEMBERSHIP) {}
}

export class StoreShopUserAskedToLinkUvaliaZvid {
  static readonly type = '[Auth] store userid of shop user after linking Uvalia to ZV-ID';
  constructor(readonly shopUserId: string) {}
}

export class SetCustomerStatus {
  static readonly type = '[Auth] set customerStatus';
  constructor(readonly loginType: LoginType | null) {}
}

/** Completes when the person is signed out, which happens even if the server never answers. */
export class Logout {
  static readonly type = '[Auth] logout';
}

export class RevokeToken {
  static readonly type = '[Auth] revoke token';
}

/** Signs out of the loyalty programme's web pages, and ends a session that began there. Completes when that is done. */
export class ZvidCasLogout {
  static readonly type = '[Auth] zvid CAS logout';
}

export class ShopLogout {
  static readonly type = '[Auth] shop logout';
}

/**
 * A customer's session is over: by a logout, a refused renewal, or another login taking its place. Whoever keeps
 * anything of a person forgets it now.
 */
export class SessionEnded {
  static readonly type = '[Auth] session ended';
}

/* For developers: the next request, or the next renewal, is refused. */

export class BreakAuthToken {
  static readonly type = '[Auth] break auth token';
}

export class BreakRefreshToken {
  static readonly type = '[Auth] break refresh token';
}
