import type { PersistentStoragePlugin } from '@common/plugins/plugins.model';
import { PersistentStorageWeb } from '@common/plugins/web/persistent-storage.web';
import { NativePlugin } from '../bridge/native-plugin';

const store = new PersistentStorageWeb('phone-storage');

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
