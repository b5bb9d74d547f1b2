/**
 * Everything that the app keeps on the phone: where, whose it is, and what wipes it. "Reset" is the reset to
 * defaults. A test fails when a state is stored that is not named here.
 */
export const STORED_DATA = {
  /** In the persistent storage, behind the prefix "STATE_". */
  states: {
    auth: { owner: 'auth', wipedBy: 'reset; the token by the end of the session', encrypted: true },
    user: { owner: 'auth/user', wipedBy: 'the end of the session' },
    biometrics: { owner: 'auth/biometrics', wipedBy: 'reset' },
    config: { owner: 'shell/config', wipedBy: 'reset' },
    i18n: { owner: 'shell/i18n', wipedBy: 'reset' },
    offline: { owner: 'shell/offline', wipedBy: 'reset' },
    preferences: { owner: 'shell/preferences', wipedBy: 'reset' },
    ip_lockout: { owner: 'core/ip-lockout', wipedBy: 'reset' },
    product_carousel: { owner: 'product/product-carousel', wipedBy: 'the end of the session' },
    scanner: { owner: 'common/scan', wipedBy: 'reset', encrypted: true },
  },
  secureStorage: {
    'vemoapp:appLoginCredentials': { owner: 'core/storage', wipedBy: 'the next saved login' },
  },
  webView: {
    enableFullSentryLogging: { owner: 'common/lifecycle', wipedBy: 'a session check without `debug`' },
    logoutNote: { owner: 'auth', wipedBy: 'the return from the logout page, or the end of the tab' },
    signInStartedAt: { owner: 'shell/deep-links', wipedBy: 'the end of the sign-in, or of the tab' },
  },
};
