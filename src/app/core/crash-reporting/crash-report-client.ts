import type { Router } from '@angular/router';
import buildconfig from '@assets/preloaded/buildconfig.json';
import { crashReporter, logInDevelopment } from '@common/recording/crash-reporter';
import { withoutSecrets } from '@common/recording/without-secrets';
import {
  addBreadcrumb,
  addEventProcessor,
  breadcrumbsIntegration,
  browserTracingIntegration,
  captureEvent,
  captureException,
  type Event,
  getClient,
  init,
  setUser,
  TraceService,
} from '@sentry/angular';
import { ENVIRONMENT } from '../environment/environment';
import { SETTINGS } from '../environment/settings';
import { APP_PACKAGE_ID } from '../environment/urls';
import { isEventSampled, isTraceSampled } from './sampling';

/** Unhandled errors arrive through the app's error handler; sessions and console messages are not wanted. */
const UNWANTED_INTEGRATIONS = ['GlobalHandlers', 'BrowserSession', 'Console', 'Breadcrumbs', 'CultureContext'];

export function connectClient(fullLogging: boolean, router?: Router | void): void {
  // Drawn once for the whole run: to measure what is then thrown away costs a slow phone a tenth of a second.
  const tracing = fullLogging || isTraceSampled();
  init({
    dsn: SETTINGS.sentryDsn,
    enabled: ENVIRONMENT.SENTRY_TRACING_SAMPLERATE > 0 || ENVIRONMENT.SENTRY_EVENT_SAMPLERATE > 0,
    debug: !ENVIRONMENT.PRODUCTION,
    environment: ENVIRONMENT.ENVIRONMENT_NAME,
    release: `${APP_PACKAGE_ID}@${buildconfig.version}+${buildconfig.build}`,
    sendClientReports: false,
    ignoreErrors: [/captured (as exception )?with keys:.*\berrorType\b/, /^ResizeObserver loop/],
    integrations: (defaults) => [
      ...defaults.filter(({ name }) => !UNWANTED_INTEGRATIONS.includes(name)),
      breadcrumbsIntegration({ fetch: false }),
      ...(tracing ? [browserTracingIntegration({ instrumentNavigation: fullLogging })] : []),
    ],
    tracePropagationTargets: ['localhost', ENVIRONMENT.API.HOST],
    tracesSampler: () => (tracing ? 1 : 0),
    // The client notes addresses on its own: the page's, those of requests, those of the history.
    beforeBreadcrumb: withoutSecrets,
    beforeSendSpan: withoutSecrets,
    beforeSend: (event) => (fullLogging || isEventSampled(event) ? withoutSecrets(event) : null),
  });
  if (fullLogging) addEventProcessor(moveResponseToAttachment);
  if (tracing && fullLogging && router) new TraceService(router);
  crashReporter.connect({ addBreadcrumb, captureException, captureEvent, setUser });
}

/** A response is often larger than an event may be. */
function moveResponseToAttachment(event: Event): Event | null {
  try {
    const { response, ...request } = event.contexts?.['Hybris'] ?? {};
    const dsn = getClient()?.getDsn();
    if (!response || !dsn) return event;

    const { url } = response as { url: string };
    const body = new FormData();
    body.append(url, new Blob([JSON.stringify(response)], { type: 'application/json' }), `${url}.json`);
    const service = `${dsn.protocol}://${dsn.host}${dsn.port ? `:${dsn.port}` : ''}${dsn.path ? `/${dsn.path}` : ''}`;
    const query = `sentry_key=${dsn.publicKey}&sentry_version=7&sentry_client=custom-javascript`;
    const address = `${service}/api/${dsn.projectId}/events/${event.event_id}/attachments/?${query}`;
    fetch(address, { method: 'POST', body }).catch(logInDevelopment);
    return { ...event, contexts: { ...event.contexts, Hybris: request } };
  } catch (error) {
    logInDevelopment(error);
    return null;
  }
}
