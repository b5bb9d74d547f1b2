/*
 * Runs the reporting chain against a started app and a fake client that only collects. Requests,
 * actions and errors go in at one end, and the tests compare the breadcrumbs, events and errors
 * that would leave at the other. The marker SECRET stands in every place that must not get out, so
 * one search of the collected text is enough. The last test checks the sampling on its own.
 */
import { HttpClient, HttpParams } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { AUTH } from '@app/auth/auth.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { crashReporter, FULL_LOGGING_KEY } from '@common/recording/crash-reporter';
import { ignore } from '@common/utils/ignore';
import type { Breadcrumb, Event } from '@sentry/angular';
import { startApp } from '@testing/app';
import { maybeRefused } from '@testing/refusals';
import { rest, tokenUrl } from '../http/rest';
import { reportStorageError, reportUnhandledError } from './error-handlers';
import { isEventSampled } from './sampling';

/** Starts the app and collects what would leave it from then on. */
async function startRecording() {
  const app = await startApp();
  const [breadcrumbs, events, errors]: [Breadcrumb[], Event[], unknown[]] = [[], [], []];
  crashReporter.connect({
    addBreadcrumb: (breadcrumb) => breadcrumbs.push(breadcrumb),
    captureEvent: (event) => events.push(event),
    // Reduced to name and fingerprint, the two things the tests compare.
    captureException: (error, details) => errors.push([(error as Error).name, details?.fingerprint]),
    setUser: ignore,
  });
  // Emptied in place, because the callbacks above go on pushing into these same arrays. What the
  // start itself reported is dropped.
  [breadcrumbs, events, errors].forEach((earlier) => earlier.splice(0));
  // With the marker as token, a token that slips into a report is found by the same search.
  app.patchState(AUTH, { oAuthToken: { access_token: 'SECRET', refresh_token: 'SECRET' } });
  const post = (url: string, body: unknown, params = {}) => {
    // A request is sent only on subscribing, so this has to come before the lookup that returns it
    // for flushing.
    TestBed.inject(HttpClient).post(url, body, { params }).subscribe(maybeRefused);
    return app.request(url);
  };
  return { app, post, breadcrumbs, events, errors };
}

// The same card data comes as an object, as JSON text and as form parameters, and `store` must be
// readable in each. The token request expects undefined, since its body is left out entirely.
it.each([
  [rest`/account/cards`, { store: '16001', cardNr: 'SECRET', pin: 'SECRET' }, '16001'],
  [rest`/account/cards`, '{"store":"16001","cardNr":"SECRET","pin":"SECRET"}', '16001'],
  [rest`/account/cards`, new HttpParams({ fromObject: { store: '16001', cardNr: 'SECRET', pin: 'SECRET' } }), '16001'],
  [tokenUrl(), 'store=16001&username=SECRET', undefined],
])('notes a failed request to %s without its secrets: case %#', async (url, body, store) => {
  const { post, breadcrumbs } = await startRecording();
  post(url, body, { code: 'SECRET' }).flush({ type: 'WrongPin' }, { status: 400, statusText: 'Bad' });

  const { data } = breadcrumbs.find(({ category }) => category === 'xhr') ?? {};
  expect(data).toMatchObject({
    'request.method': 'POST',
    'request.headers.device_id': 'device-1',
    'response.error.type': 'WrongPin',
  });
  expect(data?.['request.body.store']).toBe(store);
  // Searches all breadcrumbs, not just the one of the request, for the marker and the header's
  // name.
  expect(JSON.stringify(breadcrumbs)).not.toMatch(/SECRET|Authorization/);
});

it('logs every answer when full logging was on at the start, but no token', async () => {
  // Must be set before the app starts, because the interceptor reads the flag only when it is
  // created.
  localStorage.setItem(FULL_LOGGING_KEY, 'true');
  const { post, events } = await startRecording();
  post(rest`/account/cards`, {}).flush({ store: '16001', cardNr: 'SECRET', pin: 'SECRET' });
  // The field name "anything" gives no hint of a secret, so only leaving out the whole body can
  // hide it.
  post(tokenUrl(), '').flush({ anything: 'SECRET' });

  expect(events.map(({ message }) => message)).toEqual(['ExtendedRequestLog', 'ExtendedRequestLog']);
  // Makes sure that the harmless part of the answer is still there, and not that everything was
  // dropped.
  expect(JSON.stringify(events)).toContain('16001');
  expect(JSON.stringify(events)).not.toContain('SECRET');
});

it('leaves a trail of selected actions and life events', async () => {
  const { app, breadcrumbs } = await startRecording();
  app.store.dispatch(new IabLoad({ url: 'https://shop.example/checkout?access_token=SECRET' }));
  await app.pauseFor(2000);
  // The address stays readable: just the value of the token parameter is replaced.
  expect(breadcrumbs.map(({ data }) => data)).toEqual([
    { actionType: '[IAB] load url', options: { url: 'https://shop.example/checkout?access_token=[hidden]' } },
    { status: 'App Paused' },
    { status: 'App Resumed', pauseDuration: 2000 },
  ]);
});

it('reports crashes and storage failures, but no REST error', async () => {
  const { errors } = await startRecording();
  vi.spyOn(console, 'error').mockImplementation(ignore);
  // The `errorType` marks this one as a REST error, so four calls lead to three reports.
  reportUnhandledError({ errorType: 'OutOfStockError', message: '' });
  reportUnhandledError(new TypeError());
  reportStorageError(Object.assign(new Error(), { name: 'VemoStorageWriteError' }));
  reportStorageError(new RangeError());
  // A crash carries no fingerprint, a known storage error its own name, and any other storage
  // error the common one.
  expect(errors).toEqual([
    ['TypeError', undefined],
    ['VemoStorageWriteError', ['VemoStorageWriteError']],
    ['RangeError', ['@vemoch/common-storage']],
  ]);
});

it.each([
  [['TypeError'], 0.2, true],
  [['TypeError'], 0.21, false],
  [['TokenLogoutResponseError'], 0.99, true],
  [['QuotaExceededError', 'VemoStorageWriteError'], 0.99, true],
])('samples %j at a draw of %d: %s', (types, draw, isSent) => {
  // A fixed draw makes the outcome depend on the error's type and the rate alone.
  vi.spyOn(Math, 'random').mockReturnValue(draw);
  expect(isEventSampled({ exception: { values: types.map((type) => ({ type })) } })).toBe(isSent);
});
