import { ENVIRONMENT } from '../environment/environment';

const { API, URLS } = ENVIRONMENT;

const REST_BASE = API.HOST + API.BASE;

/** A browser resolves "." and ".." even when they are percent-encoded once, so those two are encoded twice. */
const asSegment = (value: string | number) =>
  encodeURIComponent(String(value).replace(/^\.\.?$/, (dots) => '%2E'.repeat(dots.length)));

/** The address of a REST resource; every inserted value becomes one path segment: rest`/products/${code}/similar`. */
export function rest(path: TemplateStringsArray, ...values: (string | number)[]): string {
  return REST_BASE + String.raw({ raw: path }, ...values.map(asSegment));
}

export const KNOCK_KNOCK_URL = REST_BASE + API.KNOCK_KNOCK;
export const TOKEN_URL = API.HOST + API.AUTH.BASE;
export const IMAGE_HOST_PROBE_URL = `${URLS.CDN_HOST}/myip.json`;
export const WEB_HOST_PROBE_URL = `${API.HOST}/img/pixel.json`;

export const startsWithAny = (url: string, prefixes: string[]) => prefixes.some((prefix) => url.startsWith(prefix));

/** By its beginning only: a foreign address that merely contains ours must get neither token nor cookies. */
export const isRestCall = (url: string) => url.startsWith(REST_BASE);

export const isSignInCall = (url: string) =>
  startsWithAny(url, [TOKEN_URL, `${API.HOST}/oauth/revoke`, `${API.HOST}/mobile-app-login`]);

/**
 * Whether a request goes out without waiting for the session check. The check may itself be waiting for a renewal,
 * which loads the account and can end in a logout.
 */
export function filterPass(url: string): boolean {
  const waitingAccountCalls = [
    rest`/account/locations/favorites`,
    rest`/account/digital-payment-card/load-with-zelvopoints-status`,
  ];
  const isOfRenewal = startsWithAny(url, [rest`/account`, rest`/oauth/revoke`]);
  return !isRestCall(url) || (isOfRenewal && !startsWithAny(url, waitingAccountCalls));
}
