import type { Router } from '@angular/router';
import { isFullLoggingOn, logInDevelopment } from '@common/recording/crash-reporter';
import { SETTINGS } from '../environment/settings';

/** Long enough for the first screen to have the processor and the line to itself. */
const HEAD_START_MS = 1500;

/**
 * To be called before the app starts, whose session check changes the logging flag for the next run. `started`
 * resolves when the start has ended, without a router if it failed. With no address to report to, nothing is loaded.
 */
export function startCrashReporting(started: Promise<Router | void>): void {
  if (!SETTINGS.sentryDsn) return;
  const fullLogging = isFullLoggingOn();
  started
    .then(async (router) => {
      await new Promise((resolve) => setTimeout(resolve, HEAD_START_MS));
      const { connectClient } = await import('./crash-report-client');
      connectClient(fullLogging, router);
    })
    .catch(logInDevelopment);
}
