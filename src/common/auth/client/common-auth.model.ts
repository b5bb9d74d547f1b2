export const AuthResultStatus = {
  SUCCESS: 'SUCCESS',
  CANCELLED_BY_USER: 'CANCELLED_BY_USER',
  INVALID_REFRESH_TOKEN: 'INVALID_REFRESH_TOKEN',
  ID_TOKEN_MISSING_ERROR: 'ID_TOKEN_MISSING_ERROR',
  UNKNOWN_SERVER_ERROR: 'UNKNOWN_SERVER_ERROR',
  NETWORK_ERROR: 'NETWORK_ERROR',
  AUTH_DATA_EMPTY: 'AUTH_DATA_EMPTY',
  AUTH_DATA_REFRESHING: 'AUTH_DATA_REFRESHING',
  JSON_ERROR: 'JSON_ERROR',
  MALFORMED_CAS_REDIRECT_URI: 'MALFORMED_CAS_REDIRECT_URI',
  ID_TOKEN_VALIDATION_ERROR: 'ID_TOKEN_VALIDATION_ERROR',
  IP_LOCKOUT: 'IP_LOCKOUT',
  NO_COMPATIBLE_BROWSER_FOUND: 'NO_COMPATIBLE_BROWSER_FOUND',
  ALREADY_RUNNING_ERROR: 'ALREADY_RUNNING_ERROR',
} as const;
export type AuthResultStatus = keyof typeof AuthResultStatus;

export interface AuthActionResult {
  status: AuthResultStatus;
  /** The ID token. */
  token: string | null;
  tokenRefresh: boolean;
}

export interface AuthPluginConfiguration {
  authorizationEndpoint: string;
  tokenEndpoint: string;
  endSessionEndpoint: string;
  redirectUri: string;
  postLogoutRedirectUri: string;
  clientId: string;
  clientSecret?: string;
  scope: string;
  /** A phone's keychain outlives the app, so a new installation has to empty it. */
  resetKeychain?: boolean;
}

/** In a browser `authorize` and `endSession` leave the page, and so have no result. */
export interface AuthPlugin {
  configure(configuration: AuthPluginConfiguration): Promise<void>;
  authorize(options: { tokenRefresh: boolean }): Promise<AuthActionResult | void>;
  pwaHandleAuthorizeRedirect(url: string): Promise<AuthActionResult>;
  refreshTokens(): Promise<AuthActionResult>;
  endSession(): Promise<AuthActionResult | void>;
  testSupportInvalidateIdToken(): Promise<void>;
  testSupportInvalidateRefreshToken(): Promise<void>;
}
