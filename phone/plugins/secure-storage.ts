/*
 * Keeps the app's secrets in a store of its own, apart from the one for ordinary data, and turns
 * the store's results into the answers of this plugin.
 */
import type { SecureStorage } from '@common/plugins/plugins.model';
import { PersistentStorageWeb } from '@common/plugins/web/persistent-storage.web';
import { NativePlugin } from '../bridge/native-plugin';

const keychain = new PersistentStorageWeb('phone-keychain');

const done = () => ({ value: true });

export const secureStorage = new NativePlugin<SecureStorage>(
  'SecureStoragePlugin',
  {
    async get(options) {
      const { value } = await keychain.get(options);
      // A missing key is a failure here, not a null value, so callers have to catch it.
      if (value === null) throw new Error('Nothing is stored under this key.');
      return { value };
    },
    set: (options) => keychain.set({ ...options, encrypted: true }).then(done),
    remove: (options) => keychain.remove(options).then(done),
    clear: () => keychain.clear().then(done),
  },
  { storage: true },
);
