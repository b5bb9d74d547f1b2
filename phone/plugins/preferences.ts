/*
 * Keeps the app's preferences in `localStorage`, under a prefix that sets them apart from other
 * entries there.
 */
import type { PreferencesPlugin } from '@capacitor/preferences';
import { NativePlugin } from '../bridge/native-plugin';

const PREFIX = 'phone.preferences.';

/**
 * The keys come as a finished array, so `clear` can remove entries while it walks them without
 * skipping any.
 */
const storedKeys = () => Object.keys(localStorage).filter((key) => key.startsWith(PREFIX));

/** Where older versions of the app kept their data. */
export const preferences = new NativePlugin<PreferencesPlugin>(
  'Preferences',
  {
    get: ({ key }) => ({ value: localStorage.getItem(PREFIX + key) }),
    set: ({ key, value }) => localStorage.setItem(PREFIX + key, value),
    remove: ({ key }) => localStorage.removeItem(PREFIX + key),
    clear: () => storedKeys().forEach((key) => localStorage.removeItem(key)),
    // Cuts the prefix off again: `phone.preferences.lang` is reported as `lang`.
    keys: () => ({ keys: storedKeys().map((key) => key.slice(PREFIX.length)) }),
  },
  { storage: true },
);
