import { isFresh } from '@common/utils/freshness';

const KEY = 'signInStartedAt';

/** A desktop browser never tells that the person has given up, so the mark also ends by itself. */
const LASTS_MS = 60 * 60_000;

/**
 * Says that the app itself has started a sign-in. Without it, a scanned code could sign a person into a stranger's
 * account. It lives in the session storage because a desktop browser leaves the app to sign in, and starts it anew.
 */
export const signInMark = {
  set: () => sessionStorage.setItem(KEY, String(Date.now())),
  clear: () => sessionStorage.removeItem(KEY),

  /** Is true only once for each sign-in. */
  useUp(): boolean {
    const startedAt = Number(sessionStorage.getItem(KEY));
    signInMark.clear();
    return isFresh(startedAt, LASTS_MS);
  },
};
