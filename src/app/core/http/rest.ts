import { ENVIRONMENT } from '../environment/environment';

const { API, URLS } = ENVIRONMENT;

/** Read at each use, because the developer page can switch the host while the app runs. */
const restBase = () => API.HOST + API.BASE;

/** A browser resolves "." and ".." even when they are percent-encoded once, so those two are encoded twice. */
export const asSegment = (value: string | number) =>
  encodeURIComponent(String(value).replace(/^\.\.?$/, (dots) => '%2E'.repeat(dots.length)));

/** The address of a REST resource; every inserted value becomes one path segment: rest`/products/${code}/similar`. */
export function rest(path: TemplateStringsArray, ...values: (string | number)[]): string {
  return restBase() + String.raw({ raw: path }, ...values.map(asSegment));
}

/** Follows the host too: a token of one server must never be sent to another. */
export const tokenUrl = () => API.HOST + API.AUTH.BASE;

export const KNOCK_KNOCK_URL = restBase() + API.KNOCK_KNOCK;
export const IMAGE_HOST_PROBE_URL = `${URLS.CDN_HOST}/myip.json`;
export const WEB_HOST_PROBE_URL = `${API.HOST}/img/pixel.json`;

export const startsWithAny = (url: string, prefixes: string[]) => prefixes.some((prefix) => url.startsWith(prefix));

/** By its beginning only: a foreign address that merely contains ours must get neither token nor cookies. */
export const isRestCall = (url: string) => url.startsWith(restBase());

export const isSignInCall = (url: string) =>
  startsWithAny(url, [tokenUrl(), `${API.HOST}/oauth/revoke`, `${API.HOST}/mobile-app-login`]);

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
