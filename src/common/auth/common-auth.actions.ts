/** The sign-in signals. `extra` is the host app's to fill; this app puts the login type there. */

export class LoginComplete {
  static readonly type = '[CommonAuth] login complete';
  constructor(
    readonly tokenRefresh = false,
    readonly extra?: unknown,
  ) {}
}

export class LoginFailed {
  static readonly type = '[CommonAuth] login failed';
  constructor(
    readonly tokenRefresh = false,
    readonly extra?: unknown,
  ) {}
}

export class TokenRetrievalFailed {
  static readonly type = '[CommonAuth] token retrieval failed';
  constructor(readonly tokenRefresh = false) {}
}

export class RefreshToken {
  static readonly type = '[CommonAuth] refresh id token';
}

export class PostLogout {
  static readonly type = '[CommonAuth] post logout';
  constructor(readonly extra?: unknown) {}
}

/** Every renewal of the token ends in one of these; in the last when the person signs out in the middle of it. */
export const REFRESH_OUTCOMES = [LoginComplete, LoginFailed, TokenRetrievalFailed, PostLogout] as const;

/* The rest belongs to the library's own sign-in client. */

export class Authorize {
  static readonly type = '[CommonAuth] authorize';
  constructor(readonly tokenRefresh?: boolean) {}
}

export class AuthorizeRedirect {
  static readonly type = '[CommonAuth] authorize redirect';
  constructor(
    readonly url: string,
    readonly extra?: unknown,
  ) {}
}

export class TokenRetrieved {
  static readonly type = '[CommonAuth] token retrieved successfully';
  constructor(
    readonly tokenRefresh = false,
    readonly idToken: string,
  ) {}
}

export class Logout {
  static readonly type = '[CommonAuth] logout';
}

export class ClearAccount {
  static readonly type = '[CommonAuth] clear user account';
}

export class BreakIdToken {
  static readonly type = '[CommonAuth][Debug] break id token';
}

export class BreakRefreshToken {
  static readonly type = '[CommonAuth][Debug] break refresh token';
}
