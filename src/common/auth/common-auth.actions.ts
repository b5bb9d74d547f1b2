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
