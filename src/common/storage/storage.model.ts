export const StorageErrorName = {
  Write: 'VemoStorageWriteError',
  PersistentStorage: 'VemoPersistentStorageError',
} as const;

/** How a state shapes what is read and written. It implements the hooks it needs. */
export interface StorageHooks<T> {
  vemoStorageCustomReadMethod?(key: string): T | null | Promise<T | null>;
  vemoStorageOnNoPreviousStateRead?(): T | Promise<T>;
  vemoStorageOnAfterStateReadTransform?(value: T): T | Promise<T>;
  vemoStorageOnStateApplied?(value: T): void;
  vemoStorageOnBeforePersistTransform?(value: T): unknown;
  vemoStorageCustomWriteMethod?(key: string, value: unknown): unknown;
  vemoStorageOnStatePersisted?(value: unknown): void;
}

export interface StorageListener {
  vemoStorageOnStatesReady(): void;
}

export interface StorageRegistrationOptions<T> {
  /** The state's name, and its storage key behind the prefix. */
  key: string;
  ctx: { getState(): T; setState(value: T): unknown };
  /** States that have to be read before this one. */
  dependsOn?: string[];
  autoWriteOnStoreChanges?: boolean;
  debounceAutoPersistsInMs?: number;
  /** Fill top-level keys that the stored copy lacks from the defaults. On unless false. */
  autoMigrateSchemaChanges?: boolean;
  encrypted?: boolean;
}

export interface StorageRegistration<T = object> extends StorageRegistrationOptions<T> {
  state: StorageHooks<T>;
  defaults: T;
}
