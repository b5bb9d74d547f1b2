/* The actions of the library's own sign-in client. An app with a sign-in of its own has no use for them. */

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
