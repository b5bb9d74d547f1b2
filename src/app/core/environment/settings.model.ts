/** The id of the `<script type="application/json">` in index.html through which a deployment hands over its settings. */
export const SETTINGS_ELEMENT_ID = 'vemo-settings';

/** What differs from one deployment to the next. Hosts are scheme and host, without a trailing slash. */
export interface Settings {
  /** REST, tokens and web pages. */
  host: string;
  cdnHost: string;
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
  /** Empty: no crash is reported. */
  sentryDsn: string;
  /** Offers the store to the browser's console as `vemo`. */
  debugConsole: boolean;
}
