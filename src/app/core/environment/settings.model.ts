/** The id of the `<script type="application/json">` in index.html through which a deployment hands over its settings. */
export const SETTINGS_ELEMENT_ID = 'vemo-settings';

/** What differs from one deployment to the next. Hosts are scheme and host, without a trailing slash. */
export interface Settings {
  /** REST, tokens and web pages. */
  host: string;
  cdnHost: string;
  /** The address of the player for videos that are on neither of the two large platforms; the id follows it. */
  videoPlayer: string;
  preProductionHosts: string[];
  loyaltyHost: string;
  dynamicLinkHost: string;
  reputationHost: string;
  /** The retailer's web domain: its hosts may be opened by an "/iab/" link. */
  webDomain: string;
  /** Domains of the family club and the campaign partner, whose links name the customer as the retailer's own do. */
  partnerDomains: string[];
  /** Empty: no conversion is reported. */
  conversionHost: string;
  advertiserId: string;
  /** Fifty characters that the server holds too; with them the app proves that it has read an employee card. */
  cardAuthSecret: string;
  /** Fifty-two characters that the server holds too; with them the app proves that a game was played in it. */
  gameAuthSecret: string;
  /** The store, as an EAN-13, under which phones are registered for the loyalty card. */
  cardStoreNumber: string;
  /** The web page and the contact address of the staff-discount programme. */
  staffDiscountUrl: string;
  staffDiscountEmail: string;
  /** The recipe platform, whose addresses its own app opens. */
  recipeHost: string;
  /** For the developer page: a service that answers with any status it is asked for, and a partner's web app. */
  statusServiceUrl: string;
  partnerAppUrl: string;
  /** The key of the hosted map. Empty: tiles and places come from `host`. */
  mapsApiKey: string;
  /** Empty: no crash is reported. */
  sentryDsn: string;
  /** Offers the store to the browser's console as `vemo`, and writes unhandled errors there. */
  debugConsole: boolean;
}
