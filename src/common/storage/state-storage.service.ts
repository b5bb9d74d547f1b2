import { inject, Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import { PersistentStorage } from '../plugins/plugins';
import { StorageErrorName } from './storage.model';
import { COMMON_STORAGE_MODULE_OPTIONS, storageError } from './storage.options';

/** JSON values on the phone. A failed read is reported and gives null; a failed write is the caller's to handle. */
@Injectable({ providedIn: 'root' })
export class StateStorageService {
  private readonly options = inject(COMMON_STORAGE_MODULE_OPTIONS);
  private readonly prefix = this.options.keyPrefix ?? '';

  static serialize(value: unknown): string {
    return value ? JSON.stringify(value) : '';
  }

  static deserialize(text: string | null): unknown {
    try {
      return JSON.parse(text ?? '');
    } catch {
      return null;
    }
  }

  async getItem<T>(key: string): Promise<T | null> {
    try {
      const { value } = await PersistentStorage.get({ key: this.prefix + key });
      return StateStorageService.deserialize(value) as T | null;
    } catch (error) {
      return this.report(error);
    }
  }

  /** Null instead of a promise when the value cannot be turned into JSON. */
  setItem(key: string, value: unknown, encrypted = false): Promise<void> | null {
    try {
      return PersistentStorage.set({ key: this.prefix + key, value: StateStorageService.serialize(value), encrypted });
    } catch (error) {
      return this.report(error);
    }
  }

  removeItem(key: string): Promise<void> {
    return PersistentStorage.remove({ key: this.prefix + key });
  }

  /** Removes every entry, prefixed or not. */
  clearStorage(): Promise<void> {
    return PersistentStorage.clear();
  }

  async keys(): Promise<string[] | null> {
    try {
      const { keys } = await PersistentStorage.keys();
      return keys.map((key) => key.slice(this.prefix.length));
    } catch (error) {
      return this.report(error);
    }
  }

  /** Once per installation, moves over what earlier versions kept in the older store. */
  async migrate(): Promise<void> {
    try {
      if (!this.options.automaticDataMigration || (await PersistentStorage.isMigrationCompleted()).completed) return;

      // After a failed attempt the app has gone on writing; what it wrote is newer than anything in the older store.
      const [{ keys: written }, { keys: older }] = await Promise.all([PersistentStorage.keys(), Preferences.keys()]);
      for (const key of older.filter((key) => !written.includes(key))) {
        const { value } = await Preferences.get({ key });
        await PersistentStorage.set({ key, value: value ?? '', encrypted: false });
      }
      await PersistentStorage.setMigrationCompleted({ completed: true });
      if (older.length) await Preferences.clear();
    } catch (error) {
      this.report(error);
    }
  }

  private report(error: unknown): null {
    this.options.errorHandler(storageError(error, StorageErrorName.PersistentStorage));
    return null;
  }
}
