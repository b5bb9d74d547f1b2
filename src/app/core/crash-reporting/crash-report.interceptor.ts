/*
 * Watches each request that passes through and reports on it without altering it. A failure
 * becomes a breadcrumb whose nested details are cleaned of secrets and then flattened to dotted
 * keys. With full logging, each complete answer is sent as an event of its own. Requests to the
 * token address are reported without their bodies in both cases.
 */
import {
  HttpErrorResponse,
  type HttpHandler,
  type HttpHeaders,
  type HttpInterceptor,
  HttpParams,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DeviceSelectors } from '@common/device/device.selectors';
import {
  BreadcrumbCategory,
  CrashReportClock,
  crashReporter,
  isFullLoggingOn,
  logInDevelopment,
} from '@common/recording/crash-reporter';
import { withoutSecrets } from '@common/recording/without-secrets';
import { Store } from '@ngxs/store';
import { tap } from 'rxjs';
import { tokenUrl } from '../http/rest';

/**
 * Counts the names in a key: whatever lies below the fifth is kept as one nested value.
 */
const DEEPEST_FLATTENING = 5;

/** Leaves a breadcrumb for every failed request and, with full logging, logs every answer. */
@Injectable()
export class CrashReportInterceptor implements HttpInterceptor {
  private readonly store = inject(Store);
  /**
   * Read once on creation, so a flag changed later has no effect on this instance.
   */
  private readonly fullLogging = isFullLoggingOn();

  intercept(request: HttpRequest<unknown>, next: HttpHandler) {
    const start = performance.now();
    // Rounds to whole milliseconds and then gives seconds: 1234.4 ms become 1.234.
    const seconds = () => Math.round(performance.now() - start) / 1000;
    return next.handle(request).pipe(
      tap({
        next: (event) => {
          // The stream can also carry progress and sent events; only an `HttpResponse` is the full
          // answer.
          if (this.fullLogging && event instanceof HttpResponse) this.logResponse(request, event, seconds());
        },
        error: (failure: Error) => this.leaveBreadcrumb(request, failure, seconds()),
      }),
    );
  }

  /**
   * The `try` matters because an error thrown inside `tap` would reach the caller in place of the
   * real failure.
   */
  private leaveBreadcrumb(request: HttpRequest<unknown>, failure: Error, durationInSeconds: number): void {
    try {
      const { method, url, urlWithParams, responseType, withCredentials } = request;
      // `HttpHeaders` is immutable: `delete` returns a copy, and the request itself keeps its
      // header.
      const headers = headersOf(request.headers.delete('Authorization'));
      const body = url.startsWith(tokenUrl()) ? undefined : plainBody(request.body);
      const params = request.params.toString();
      // For other errors name and message are picked by hand, since a spread would miss fields
      // that are inherited or not enumerable.
      const response =
        failure instanceof HttpErrorResponse
          ? { ...failure, headers: headersOf(failure.headers), body: '' }
          : { name: failure.name, message: failure.message };
      // Cleaned before it is flattened, while a secret can still be told by the name of its field.
      const details = withoutSecrets({
        durationInSeconds,
        request: {
          method,
          url,
          urlWithParams,
          responseType,
          withCredentials,
          headers,
          params: plainQuery(params),
          body,
        },
        response,
      });
      crashReporter.addBreadcrumb({
        type: 'error',
        level: 'error',
        category: BreadcrumbCategory.XHR,
        data: flatten(details),
      });
    } catch (error) {
      logInDevelopment(error);
    }
  }

  private logResponse(request: HttpRequest<unknown>, response: HttpResponse<unknown>, durationInSeconds: number): void {
    const { url, urlWithParams } = request;
    const { ok, status, statusText, type } = response;
    const timestamp = CrashReportClock.getTimestamp();
    // Cleaned before it becomes text, as the field names are needed to find the secrets.
    const body = url.startsWith(tokenUrl()) ? undefined : JSON.stringify(withoutSecrets(response.body));
    const headers = JSON.stringify(withoutSecrets(headersOf(response.headers)));
    // The device id and the timestamp form the fingerprint, which keeps answers from different
    // moments out of one group. The crash report client looks for `response` under this context
    // name to move it into an attachment.
    crashReporter.captureEvent({
      message: 'ExtendedRequestLog',
      logger: 'ExtendedRequestLog',
      level: 'debug',
      timestamp,
      fingerprint: [this.store.selectSnapshot(DeviceSelectors.uuid), String(timestamp)],
      tags: { durationInSeconds, requestUrl: url, requestUrlWithParams: urlWithParams },
      contexts: {
        Hybris: {
          durationInSeconds,
          request: { url, urlWithParams },
          response: { body, headers, ok, status, statusText, type, url: response.url },
        },
      },
    });
  }
}

/**
 * `get` returns just the first value of a header that was sent several times.
 */
const headersOf = (headers: HttpHeaders) => Object.fromEntries(headers.keys().map((name) => [name, headers.get(name)]));

/** Cleaned as a query first: there `code` and `device_id` are secrets, which they are not as fields. */
const plainQuery = (query: string) => Object.fromEntries(new URLSearchParams(withoutSecrets(query)));

/**
 * Brings the body into a form with named fields. 'store=16001' becomes { store: '16001' }, and an
 * object is returned as it is.
 */
function plainBody(body: unknown): unknown {
  if (body instanceof HttpParams || body instanceof URLSearchParams) return plainQuery(body.toString());
  if (typeof body !== 'string') return body;
  // A first brace or bracket, after optional blanks, marks JSON; other text is read as a query.
  return /^\s*[[{]/.test(body) ? JSON.parse(body) : plainQuery(body);
}

/**
 * Turns { request: { body: { store: '16001' } } } into { 'request.body.store': '16001' }. Array
 * positions become names in the path, null stays a value, and an empty object leaves no key.
 */
function flatten(value: unknown, path: string[] = []): Record<string, unknown> {
  if (typeof value !== 'object' || !value || path.length === DEEPEST_FLATTENING) return { [path.join('.')]: value };
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, part]) => Object.entries(flatten(part, [...path, name]))),
  );
}
