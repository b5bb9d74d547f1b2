import { isFresh } from '@common/utils/freshness';
import type { ZvidLoginType } from './auth.model';

/** In a desktop browser the web pages return to the app's own host, which they learn from `deeplink`. */
function withWayBack(address: string): string {
  const url = new URL(address);
  url.searchParams.set('deeplink', `${location.hostname}-${location.port}`);
  return url.href;
}

/** What stands in for the phone's in-app browser on a desk. An object, so that tests can stay where they are. */
export const browserWindow = {
  leaveFor: (url: string) => location.assign(withWayBack(url)),
  openBeside: (url: string) => void window.open(withWayBack(url), '_blank', 'noopener'),
};

interface LogoutNote {
  leftAt: number;
  /** Somebody was signed out, and is to be told. */
  farewell: boolean;
  /** A sign-in that was asked for while the window was leaving. */
  signIn?: ZvidLoginType;
}

const NOTE_KEY = 'logoutNote';
const LEAVING_MS = 5000;
/** A window that is away for longer has been left on a page that failed. */
const AWAY_MS = 60_000;

const readNote = () => JSON.parse(sessionStorage.getItem(NOTE_KEY) ?? 'null') as LogoutNote | null;
const writeNote = (note: LogoutNote) => sessionStorage.setItem(NOTE_KEY, JSON.stringify(note));

/** The app starts anew when the window comes back from the logout page. This is what it has left to do then. */
export const logoutNote = {
  write: (farewell: boolean) => writeNote({ leftAt: Date.now(), farewell }),

  /** @returns False when the window is not on its way to the logout page, and the sign-in need not wait. */
  postpone(signIn: ZvidLoginType): boolean {
    const note = readNote();
    if (!note || !isFresh(note.leftAt, LEAVING_MS)) return false;
    writeNote({ ...note, signIn });
    return true;
  },

  take(): LogoutNote | null {
    const note = readNote();
    sessionStorage.removeItem(NOTE_KEY);
    return note && isFresh(note.leftAt, AWAY_MS) ? note : null;
  },
};
