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
    cards: { owner: 'cards', wipedBy: 'the end of the session; gift cards of no account by a reset', encrypted: true },
    shopping_list: { owner: 'lists', wipedBy: 'a logout; after a lost session unsent changes wait for the next login' },
    dc: { owner: 'coupons', wipedBy: 'the end of the session; the reference lists by reset' },
    orders: { owner: 'orders', wipedBy: 'the end of the session' },
    dsp: { owner: 'stamp-passes', wipedBy: 'the end of the session; the reference lists by reset' },
    games: { owner: 'stamp-passes/games', wipedBy: 'the end of the session' },
    widget: { owner: 'content/home/quick-links', wipedBy: 'reset' },
    categories: { owner: 'catalogue/categories', wipedBy: 'reset' },
    filter_location_actionsmagazin: { owner: 'catalogue/filter', wipedBy: 'reset' },
    scanner: { owner: 'common/scan', wipedBy: 'reset', encrypted: true },
  },
  /** Behind the same prefix, but written by their owners rather than with a state. */
  items: {
    cart: { owner: 'cart', wipedBy: 'reset' },
  },
  secureStorage: {
    'pgc-<card number>': { owner: 'cards', wipedBy: 'the next PIN that is accepted for the card' },
    'vemoapp:appLoginCredentials': { owner: 'core/storage', wipedBy: 'the next saved login' },
  },
  webView: {
    enableFullSentryLogging: { owner: 'common/lifecycle', wipedBy: 'a session check without `debug`' },
    'vemo.closing.<key>': { owner: 'common/plugins', wipedBy: 'the next start, or the next change of the entry' },
    mayBePaid: { owner: 'cart', wipedBy: 'the empty cart that an order leaves' },
    logoutNote: { owner: 'auth', wipedBy: 'the return from the logout page, or the end of the tab' },
    signInStartedAt: { owner: 'shell/deep-links', wipedBy: 'the end of the sign-in, or of the tab' },
  },
};
