import type { Router } from '@angular/router';
import { crashReporter, isFullLoggingOn, logInDevelopment } from '@common/recording/crash-reporter';
import { SETTINGS } from '../environment/settings';

/**
 * To be called before the app starts, whose session check changes the logging flag for the next run. The client is large
 * and waits until the phone is at rest, but not when there is an error to report: the app may not live that long.
 * `atRest` brings no router if the start has failed. With no address to report to, nothing is loaded.
 */
export function startCrashReporting(atRest: Promise<Router | undefined>): void {
  if (!SETTINGS.sentryDsn) return;
  const fullLogging = isFullLoggingOn();
  Promise.race([atRest, crashReporter.firstError])
    .then(async (router) => {
      const { connectClient } = await import('./crash-report-client');
      connectClient(fullLogging, router);
    })
    .catch(logInDevelopment);
}
