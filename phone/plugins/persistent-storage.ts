import type { PersistentStoragePlugin } from '@common/plugins/plugins.model';
import { PersistentStorageWeb } from '@common/plugins/web/persistent-storage.web';
import { ignore } from '@common/utils/ignore';
import { NativePlugin } from '../bridge/native-plugin';

const store = new PersistentStorageWeb('phone-storage');

// A phone's storage is ready before its apps start, so the database opens while the app's script loads.
store.keys().catch(ignore);

export const persistentStorage = new NativePlugin<PersistentStoragePlugin>(
  'PersistentStorage',
  {
    get: (options) => store.get(options),
    set: (options) => store.set(options),
    remove: (options) => store.remove(options),
    clear: () => store.clear(),
    keys: () => store.keys(),
    isMigrationCompleted: () => store.isMigrationCompleted(),
    setMigrationCompleted: (options) => store.setMigrationCompleted(options),
  },
  { storage: true },
);
