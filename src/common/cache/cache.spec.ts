import { elapse, startApp, type TestApp } from '@testing/app';
import { type Observable, Subject } from 'rxjs';
import { LoginComplete, PostLogout } from '../auth/common-auth.actions';
import { ignore } from '../utils/ignore';
import type { CachedActionConfig } from './cache.model';
import { CachedAction } from './cached-action';

let app: TestApp;

beforeEach(async () => {
  app = await startApp();
  app.finishColdStart();
});

/** Calls a cached handler as the store would, and tells whether it ran. */
function cachedHandler(config: Omit<CachedActionConfig, 'cacheKey'>) {
  const descriptor = { value: (...args: unknown[]) => args.length > 0 };
  CachedAction({ cacheKey: 'test', ...config })({}, 'load', descriptor);
  return (enableActionCaching: unknown = true) =>
    descriptor.value({}, { enableActionCaching: { enableActionCaching } }) === true;
}

const returnAfter = (ms: number) => async () => {
  await app.pauseFor(ms);
  app.passSessionCheck();
};

it('skips a handler for its duration, counted from its last run', async () => {
  const runs = cachedHandler({ cacheDuration: 60_000 });
  expect([runs(), runs()]).toEqual([true, false]);
  await elapse(1000);
  expect(runs(false)).toBe(true);
  await elapse(60_000);
  expect(runs()).toBe(false);
  await elapse(1);
  expect(runs()).toBe(true);
});

it.each([
  ['a login', () => app.store.dispatch(new LoginComplete()), true],
  ['a renewed token', () => app.store.dispatch(new LoginComplete(true)), false],
  ['a logout, which is not among them', () => app.store.dispatch(new PostLogout()), false],
  ['a pause just short of the minimum', returnAfter(3_599_999), false],
  ['a long pause', returnAfter(3_600_000), true],
])('with triggers, after %s', async (_, event, runsAgain) => {
  const runs = cachedHandler({
    invalidationTriggers: ['OnLoginCompleted', 'OnAppReady'],
    appReadyMinPauseDuration: 3_600_000,
  });
  runs();
  await event();
  expect(runs()).toBe(runsAgain);
});

it('does not count a run that failed', () => {
  const server$ = new Subject<void>();
  const descriptor = {
    value: (...args: unknown[]): Observable<void> | undefined => (args.length ? server$ : undefined),
  };
  CachedAction({ cacheKey: 'test', cacheDuration: 60_000 })({}, 'load', descriptor);
  const load = () => descriptor.value({}, { enableActionCaching: { enableActionCaching: true } });

  load()?.subscribe({ error: ignore });
  expect(load()).toBeUndefined();
  server$.error(new Error());
  expect(load()).toBeDefined();
});

it('refuses to be set up or called wrongly', () => {
  expect(() => cachedHandler({})).toThrow("'cacheDuration' or 'invalidationTriggers'.");
  expect(() => cachedHandler({ cacheDuration: 1, invalidationTriggers: ['OnAppReady'] })).toThrow('but not both');
  expect(() => cachedHandler({ cacheDuration: 1 })('yes')).toThrow("field named 'enableActionCaching'");
});
