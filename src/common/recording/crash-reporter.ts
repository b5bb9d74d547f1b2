import { isDevMode } from '@angular/core';
import type { Breadcrumb, Event } from '@sentry/angular';
import { withoutSecrets } from './without-secrets';

export const BreadcrumbCategory = {
  CONSOLE: 'console',
  ACTION: 'action',
  XHR: 'xhr',
  IP_LOCKOUT: 'ip_lockout',
  LIFECYCLE: 'lifecycle',
  DEV_LOGGER: 'dev_logger',
} as const;

export const CrashReportClock = {
  /** In seconds, with the milliseconds as fraction. */
  getTimestamp: () => Date.now() / 1000,
};

/** The entry of the local storage through which the server switches full logging on for the next start. */
export const FULL_LOGGING_KEY = 'enableFullSentryLogging';

export const isFullLoggingOn = () => localStorage.getItem(FULL_LOGGING_KEY) === 'true';

export type ErrorDetails = Pick<Event, 'fingerprint' | 'tags'>;

export interface CrashReportSink {
  addBreadcrumb(breadcrumb: Breadcrumb): unknown;
  captureException(error: unknown, details?: ErrorDetails): unknown;
  captureEvent(event: Event): unknown;
  setUser(user: { id: string }): unknown;
}

const MOST_WAITING = 200;

/**
 * The one way into crash reports; nothing secret gets past it. The reporting client is too large for the start-up
 * script, so what is recorded before it has loaded waits here.
 */
class CrashReporter {
  private sink?: CrashReportSink;
  private readonly waiting: ((sink: CrashReportSink) => void)[] = [];
  private noteError!: () => void;
  readonly firstError = new Promise<void>((resolve) => (this.noteError = resolve));

  connect(sink: CrashReportSink): void {
    this.sink = sink;
    this.waiting.splice(0).forEach((record) => record(sink));
  }

  addBreadcrumb(breadcrumb: Breadcrumb): void {
    const cleaned = withoutSecrets({ timestamp: CrashReportClock.getTimestamp(), ...breadcrumb });
    this.record((sink) => sink.addBreadcrumb(cleaned));
  }

  captureError(error: unknown, details?: ErrorDetails): void {
    const cleaned = withoutSecrets({ error, details });
    this.record((sink) => sink.captureException(cleaned.error, cleaned.details));
    this.noteError();
  }

  /** A failure that has a name of its own, under which all its reports are grouped. Tags without a value are left out. */
  captureNamedError(name: string, message: string, tags: ErrorDetails['tags'] = {}): void {
    const known = Object.entries(tags).filter(([, value]) => value || value === 0);
    const details = { fingerprint: [name], tags: Object.fromEntries(known) };
    this.captureError(Object.assign(new Error(message), { name }), details);
  }

  captureEvent(event: Event): void {
    const cleaned = withoutSecrets({ timestamp: CrashReportClock.getTimestamp(), ...event });
    this.record((sink) => sink.captureEvent(cleaned));
  }

  /** Figures rather than a failure: a message that is grouped by its name. */
  captureStatistics(name: string, tags: Event['tags']): void {
    this.captureEvent({ message: name, level: 'info', fingerprint: [name], tags });
  }

  setUser(id: string): void {
    this.record((sink) => sink.setUser({ id }));
  }

  private record(record: (sink: CrashReportSink) => void): void {
    if (this.sink) record(this.sink);
    else if (this.waiting.length < MOST_WAITING) this.waiting.push(record);
  }
}

export const crashReporter = new CrashReporter();

export function logUnhandled(error: unknown): void {
  console.error('Unhandled', withoutSecrets(error));
}

/** Writes to the console, except in a production build. */
export function logInDevelopment(error: unknown): void {
  if (isDevMode()) console.error(withoutSecrets(error));
}
