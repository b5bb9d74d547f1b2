import { InjectionToken } from '@angular/core';

export interface StorageOptions {
  keyPrefix?: string;
  debounceAutoPersistsInMs?: number;
  automaticDataMigration?: boolean;
  /** Hears of every failure; nothing is thrown, shown or tried again. */
  errorHandler: (error: Error) => void;
}

export const COMMON_STORAGE_MODULE_OPTIONS = new InjectionToken<StorageOptions>('COMMON_STORAGE_MODULE_OPTIONS');

/** A failure under one of the storage's names. It is wrapped: the name of a browser's own error cannot be changed. */
export function storageError(cause: unknown, name?: string): Error {
  if (cause instanceof Error && !name) return cause;
  const error = new Error(cause instanceof Error ? cause.message : String(cause), { cause });
  return Object.assign(error, { name: name ?? error.name });
}
