import type { LoginType } from './auth.model';

/** A new token has been stored. */
export class AuthComplete {
  static readonly type = '[Auth] auth completed successfully';
  constructor(readonly tokenRefresh = false) {}
}

export class GetTokenFromTempRefreshToken {
  static readonly type = '[Auth] get oAuth token with temporary refresh_token from ZV-ID Login';
  constructor(readonly payload: { refresh_token: string; loginType: LoginType }) {}
}

export class Logout {
  static readonly type = '[Auth] logout';
}

export class ZvidCasLogout {
  static readonly type = '[Auth] zvid CAS logout';
}
