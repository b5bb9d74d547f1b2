export const LoginType = { Shop: 'Shop', ZelvoId: 'ZelvoId' } as const;
export type LoginType = keyof typeof LoginType;

/** What the loyalty programme's sign-in page is opened for. */
export const ZvidLoginType = {
  LOGINWITHZVID: 'LOGINWITHZVID',
  LOGINWITHZVIDANDCHECKUVALIAMEMBERSHIP: 'LOGINWITHZVIDANDCHECKUVALIAMEMBERSHIP',
  CREATEUVALIAMEMBERSHIP: 'CREATEUVALIAMEMBERSHIP',
  REGISTERZVID: 'REGISTERZVID',
  LINKSHOPACCOUNTWITHZVID: 'LINKSHOPACCOUNTWITHZVID',
  SHOPLOGINHASUVALIAMEMBERSHIP: 'SHOPLOGINHASUVALIAMEMBERSHIP',
  SHOPLOGINHASUVALIAMEMBERSHIPAFTERLOGIN: 'SHOPLOGINHASUVALIAMEMBERSHIPAFTERLOGIN',
} as const;
export type ZvidLoginType = keyof typeof ZvidLoginType;

export interface ZvidLoginOptions {
  zvidLoginType: ZvidLoginType;
  access_token?: string;
  device_id?: string;
}

/** The web page that "/mobile-app-login" leads on to. */
export const RedirectType = {
  REGISTER: 'REGISTER',
  PASSWORD_RESET: 'PASSWORD_RESET',
  CHECKOUT: 'CHECKOUT',
  ADD_DELIVERY_ADDRESS: 'ADD_DELIVERY_ADDRESS',
  PROFILE: 'PROFILE',
  CUSTOMER_FORM: 'CUSTOMER_FORM',
  UVALIA_CLUB: 'UVALIA_CLUB',
  UVALIA_VINTAGE_YEAR_REVIEW: 'UVALIA_VINTAGE_YEAR_REVIEW',
  UVALIA_EVENTS: 'UVALIA_EVENTS',
} as const;
export type RedirectType = keyof typeof RedirectType;

/** Why a login is asked for. It decides what the login's first page says and offers. */
export const LoginTriggerType = {
  DEFAULT: 'DEFAULT',
  CARDS: 'CARDS',
  FAVORITE_LOCATIONS: 'FAVORITE_LOCATIONS',
  SHOPPING_CART: 'SHOPPING_CART',
  REVIEWS: 'REVIEWS',
  LISTS: 'LISTS',
  UVALIA: 'UVALIA',
  UVALIA_ZVID_MIGRATION: 'ZVID_UVALIA_MIGRATION',
  UVALIA_CREATE_ACCOUNT: 'UVALIA_CREATE_ACCOUNT',
  UVALIA_ONLY_PRODUCT: 'UVALIA_ONLY_PRODUCT',
  DC: 'DC',
  DSP: 'DSP',
  GAME: 'GAME',
} as const;
export type LoginTriggerType = (typeof LoginTriggerType)[keyof typeof LoginTriggerType];

/** Whether anybody has ever signed in on this device, in the words of the analytics service. */
export type CustomerStatus = 'Neukunde' | 'Bestandskunde';

export interface UserCredentials {
  username: string;
  password: string;
}

export interface OAuthToken {
  access_token: string;
  refresh_token: string;
}

/** How the token endpoint refuses a correct password. */
export const LoginRefusal = {
  LinkedToZelvoId: 'shopLoginNotAllowedDueToLinkedZelvoIdLogin',
  Blocked: 'ShopLoginNotAllowedDueToUserBeingBlocked',
} as const;

/** Part of the token endpoint's description when a session has simply run out. */
export const EXPIRED_REFRESH_TOKEN = 'Invalid refresh token (expired)';
