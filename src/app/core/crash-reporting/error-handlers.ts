/*
 * Decides what becomes of errors that reach the app's handlers: REST errors are only logged in
 * development, while crashes and storage errors go to the crash reporter.
 */
import { type ErrorHandler, Injectable } from '@angular/core';
import { crashReporter, logInDevelopment, logUnhandled } from '@common/recording/crash-reporter';
import { StorageErrorName } from '@common/storage/storage.model';
import { SETTINGS } from '../environment/settings';
import { isRestError } from '../http/rest-error.model';

/** A REST error that nobody handled is the server's answer, not a crash. */
export function reportUnhandledError(error: unknown): void {
  if (isRestError(error)) return logInDevelopment(error);
  crashReporter.captureError(error);
  if (SETTINGS.debugConsole) logUnhandled(error);
}

export function reportStorageError(error: Error): void {
  // Known storage errors are grouped by name; all others share one fingerprint, so they form a
  // single group.
  const isNamed = Object.values<string>(StorageErrorName).includes(error.name);
  crashReporter.captureError(error, { fingerprint: [isNamed ? error.name : '@vemoch/common-storage'] });
  logInDevelopment(error);
}

@Injectable()
export class CrashReportErrorHandler implements ErrorHandler {
  readonly handleError = reportUnhandledError;
}
