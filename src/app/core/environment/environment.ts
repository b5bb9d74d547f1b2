/*
 * Gathers the app's fixed values in one object: sampling rates, languages, storage lifetimes, the
 * REST host and paths, and the tables for deep links. It is built once when the module loads, so
 * values derived from the settings, such as the list of in-app browser addresses, do not follow a
 * host that is changed later. `as const` gives each entry its literal type and makes it read-only
 * for the compiler, but freezes nothing at run time. Name and production flag come from the same
 * `isDevMode` check and thus always agree.
 */
import { isDevMode } from '@angular/core';
import VEMO_APPS from '@assets/static-data/vemo-apps.json';
import { RestErrorType } from '../http/rest-error.model';
import { SETTINGS } from './settings';
import { URLS } from './urls';

/**
 * In milliseconds, like all of `STORAGE_INVALIDATION`. `AUTOMATIC_LOCK_AFTER` counts in minutes
 * instead, so the two must not be mixed or compared directly.
 */
const MINUTE = 60_000;
/**
 * 3,600,000 milliseconds; product lists, at 24 hours, stay fresh for 86,400,000.
 */
const HOUR = 60 * MINUTE;
const URL_PATH = '/apps/vemo-app';

/** Everything that is fixed for the life of the process. Only the developer page writes to it: the two `HOST`s. */
export const ENVIRONMENT = {
  ENVIRONMENT_NAME: isDevMode() ? 'DEVELOPMENT' : 'PRODUCTION',
  PRODUCTION: !isDevMode(),
  APP_ENTRYPOINT_ROUTE: '/tabs/home',
  TABLET_BREAKPOINT: 768,
  TOTAL_THREE_SIXTY: 24,
  SENTRY_TRACING_SAMPLERATE: 0.05,
  SENTRY_EVENT_SAMPLERATE: 0.2,
  STORAGE_STATE_PREFIX: 'STATE_',
  SHOPPING_LIST_LOCAL_ID_PREFIX: 'local-',
  SHOPPING_LIST_SYNC_MAX_RETRY_COUNT: 10,
  PLAYLIST_INPUT_MAX_LENGTH: 50,
  /** In minutes. */
  AUTOMATIC_LOCK_AFTER: 15,
  HTTP_REQUEST_TIMEOUT_IN_MILLISECONDS: 150_000,
  HTTP_SLOW_REQUEST_TRACKING_THRESHOLD_IN_MILLISECONDS: 3000,

  LANGUAGES: {
    DEFAULT_LANGUAGE: 'en',
    AVAILABLE_LANGUAGES: [
      { key: 'app.lang.german', code: 'de' },
      { key: 'app.lang.french', code: 'fr' },
      { key: 'app.lang.italian', code: 'it' },
      { key: 'app.lang.english', code: 'en' },
    ],
  },
  CATEGORIES: {
    UVALIA_SUBSHOPS: ['m_2511', 'm_2510', 'm_2509'],
    WINEFAIR: 'm_0225',
    OFFERS: 'm_1011',
    GRATIS_PROMO: 'm_1062',
    NEW_PRODUCTS: 'm_1061',
    MY_VEMO: 'm_9769',
    SORT_RECENTLY_ADDED: 'recentlyAdded_0',
    UNAVAILABLE: '01_outOfStock',
  },
  STORAGE_KEYS: { APP_LOGIN_CREDENTIALS: 'vemoapp:appLoginCredentials' },
  /** How long what was fetched stays fresh. */
  STORAGE_INVALIDATION: {
    default: HOUR,
    categories: MINUTE,
    config: HOUR,
    i18n: HOUR,
    imageTeasers: HOUR,
    promotionBanners: HOUR,
    productRecalls: HOUR,
    alertModal: MINUTE,
    crisisBanner: MINUTE,
    productLists: 24 * HOUR,
  },
  IAB_CLOSE_STRINGS: {
    default: 'app.general.cancel',
    checkout: 'checkout.back.to.cart',
    user_profile: 'app.general.close',
  },
  IAB_SETTINGS: { TINT_COLOR: '#ff8b00', HEADER_LINE_COLOR: '#f5f3f0' },
  SCANDIT: { settings: { resumeScannerAfterError: 2000 } },
  STATIC_DATA: { VEMO_APPS },
  API: {
    HOST: SETTINGS.host,
    BASE: '/rest/v2/vemoathome',
    MAP_SEARCH_MAX_NUMBER_OF_ENTRIES: 50,
    RETRY_TIMER: 5000,
    KNOCK_KNOCK: '/knock-knock',
    AUTH: {
      BASE: '/rest/oauth/token',
      LOGIN_SHOP: { OAUTH_CLIENT_ID: 'mobile' },
      LOGIN_ZVID: { OAUTH_CLIENT_ID: 'mobile-zelvo-id' },
    },
  },
  URLS,
  REST_ERRORS: {
    MAINTENANCE_MODE: { errorType: RestErrorType.MaintenanceMode, message: 'app.http.maintenance.text' },
    NO_CONNECTION: { errorType: RestErrorType.NoInternetConnection, message: 'app.http.offline.error' },
  },
  DEEPLINKS_CONFIG: {
    IAB_INTERCEPTOR_LIST: [SETTINGS.host, ...SETTINGS.preProductionHosts].map((host) => host + URL_PATH),
    IAB_LOGIN: 'login',
    IAB_SESSION_EXPIRED: '?sessionExpired=true',
    URL_PATH,
    /** The app's own scheme, as in vemo://app/apps/vemo-app/home. */
    URL_SCHEME: 'vemo:',
    FALLBACK_APP_ROUTE: '/',
  },
  DEEPLINKS_STATIC: [
    { DEEPLINK: '/home', APP_ROUTE: '/tabs/home' },
    { DEEPLINK: '/products/my-vemo', APP_ROUTE: '/tabs/products?segment=m_9769' },
    { DEEPLINK: '/lists/shopping-list', APP_ROUTE: '/tabs/lists?segment=shopping-list' },
    { DEEPLINK: '/lists/my-lists', APP_ROUTE: '/tabs/lists?segment=my-lists' },
    { DEEPLINK: '/lists/orders', APP_ROUTE: '/tabs/lists?segment=orders' },
    { DEEPLINK: '/cards/zelvo', APP_ROUTE: '/tabs/more/cards' },
    { DEEPLINK: '/widget/orders', APP_ROUTE: '/tabs/lists?segment=orders' },
    { DEEPLINK: '/widget/lists', APP_ROUTE: '/tabs/lists?segment=shopping-list' },
    { DEEPLINK: '/widget/cards', APP_ROUTE: '/tabs/more/cards' },
    { DEEPLINK: '/shortcut/discounts', APP_ROUTE: '/tabs/offers/category/m_1011' },
    { DEEPLINK: '/shortcut/bons', APP_ROUTE: '/tabs/offers/digital-coupons#all-coupons' },
    { DEEPLINK: '/shortcut/top_products', APP_ROUTE: '/tabs/lists?segment=my-topproducts' },
  ],
  DC: { MAX_PRODUCT_COUNT_ON_DETAIL_PAGE: 3 },
  DSP: { MAX_PRODUCT_COUNT_ON_DETAIL_PAGE: 3 },
  FILTERS: { DEFAULT_PAGE_SIZE: 20 },
} as const;
