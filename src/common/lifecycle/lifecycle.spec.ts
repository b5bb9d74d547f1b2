/*
 * Exercises the lifecycle service, its bus, the session check and the deferred queue together in a
 * started test app. Listeners write the hooks they receive into one shared list, and reading it
 * through news() empties it, so an expectation sees only what came since the last reading. The
 * tests drive the app from outside, with pauses, navigation, bridge events and answers to the
 * session check.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { LoginComplete, LoginFailed, PostLogout } from '../auth/common-auth.actions';
import { crashReporter } from '../recording/crash-reporter';
import { DeferredLifecyclePriority, DeferredLifecycleService } from './deferred-lifecycle.service';
import { BootstrapComplete } from './lifecycle.actions';
import type { LifecycleConsumer } from './lifecycle.model';
import { LifecycleService } from './lifecycle.service';

let app: TestApp;
let lifecycle: LifecycleService;
let heard: string[];

/** What has been heard since this was last asked. */
const news = () => heard.splice(0);

/**
 * The pause is part of the entry, so the expectations check the measured time along with the
 * order.
 */
const listener = (name: string): LifecycleConsumer => ({
  vemoLifecycleOnAppResumed: (pauseMs) => heard.push(`${name} resumed ${pauseMs}`),
  vemoLifecycleOnAppReady: (pauseMs) => heard.push(`${name} ready ${pauseMs}`),
  vemoLifecycleOnVisible: () => heard.push(`${name} visible`),
  vemoLifecycleOnInvisible: () => heard.push(`${name} invisible`),
});

beforeEach(async () => {
  app = await startApp();
  app.finishColdStart();
  lifecycle = TestBed.inject(LifecycleService);
  // Emptied after the cold start, so that no test sees entries of the one before it.
  heard = [];
});

it('delivers by priority, then in the order of registration, to those whose pause has passed', async () => {
  const leaver = listener('leaver');
  lifecycle.registerConsumer(listener('a'));
  lifecycle.registerConsumer(leaver);
  lifecycle.registerConsumer(listener('b'));
  lifecycle.registerConsumer(listener('first'), { priority: 9 });
  // Registered a second time on purpose: the bus removes by identity, so one unregister call has
  // to drop both entries.
  lifecycle.registerConsumer(leaver);
  lifecycle.unregisterConsumer(leaver);

  // One millisecond short of the default minimum of 60,000, so no resumed hook runs.
  await app.pauseFor(59_999);
  expect(news()).toEqual([]);
  // The time that the session check takes counts towards the pause.
  await elapse(1);
  app.passSessionCheck();
  expect(news()).toEqual(['first ready 60000', 'a ready 60000', 'b ready 60000']);

  // Exactly the minimum is enough, because the bus compares with >=.
  await app.pauseFor(60_000);
  expect(news()).toEqual(['first resumed 60000', 'a resumed 60000', 'b resumed 60000']);
});

it('turns the sign-in signals into hooks', () => {
  // One mock serves all three hooks, so its list of calls proves their order as well as their
  // arguments.
  const hook = vi.fn();
  lifecycle.registerConsumer({
    vemoLifecycleOnLoginCompleted: hook,
    vemoLifecycleOnLoginFailed: hook,
    vemoLifecycleOnPostLogout: hook,
  });
  app.store.dispatch([new LoginComplete(true, 'Shop'), new LoginFailed(false, 'ZelvoId'), new PostLogout('Shop')]);
  expect(hook.mock.calls).toEqual([[true, 'Shop'], [false, 'ZelvoId'], ['Shop']]);
});

describe('a page', () => {
  const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);

  beforeEach(async () => {
    TestBed.inject(Router).resetConfig([
      { path: '', redirectTo: 'a', pathMatch: 'full' },
      { path: 'refused', canActivate: [() => false], children: [] },
      { path: '**', children: [] },
    ]);
    // The bus first hears of / and only at the end of the navigation of /a, the address that the
    // page is then bound to.
    await go('/');
    // The expectations below rely on registration itself not calling the visible hook.
    lifecycle.registerComponentConsumer(listener('page'));
  });

  it('hears of a resume only while it is shown, also when a redirect led to it', async () => {
    lifecycle.registerComponentConsumer(listener('eager'), { deliverAppResumedWhileInvisible: true });
    await app.pauseFor(60_000);
    expect(news()).toEqual(['page resumed 60000', 'eager resumed 60000']);
    await go('/b');
    // Leaving /a has made both consumers invisible; those entries are dropped here, since only the
    // resume matters.
    news();
    await app.pauseFor(60_000);
    expect(news()).toEqual(['eager resumed 60000']);
  });

  it('hears of a resume also when its own address has got another query since', async () => {
    // The active address becomes /a?segment=2 while the consumer keeps /a. Their paths are equal,
    // and the bus compares no more than that for a resume.
    await go('/a?segment=2');
    await app.pauseFor(60_000);
    expect(news()).toEqual(['page resumed 60000']);
  });

  it('follows the navigation, and is visible again after a refused one', async () => {
    // With full matching the query counts, so /a?segment=2 is no longer this consumer's page,
    // though it still is the other one's.
    lifecycle.registerComponentConsumer(listener('exact'), { visibilityMatchingAlgorithm: 'full' });
    await go('/a?segment=2');
    expect(news()).toEqual(['exact invisible']);
    // The start of the navigation hides the page. The guard's refusal leaves /a?segment=2 current,
    // which matches the page by its path but not the exact consumer, so that one stays silent.
    await go('/refused');
    expect(news()).toEqual(['page invisible', 'page visible']);
  });

  it('is invisible until the last overlay has gone; a toast is none', async () => {
    // Overlays are observed only once this action has completed, so it has to come before the
    // first element is added.
    app.store.dispatch(new BootstrapComplete());
    const open = (tag: string) => document.body.appendChild(document.createElement(tag));
    const toast = open('ion-toast');
    // A MutationObserver reports asynchronously, so a moment has to pass before its effect can be
    // read.
    await elapse();
    expect(news()).toEqual([]);

    // Two equal tags lie on the bus's stack. Removing one element takes away one tag, and the
    // remaining one keeps the page invisible without a second report.
    const [lower, upper] = [open('ion-modal'), open('ion-modal')];
    await elapse();
    upper.remove();
    await elapse();
    expect(news()).toEqual(['page invisible']);
    // The last modal empties the stack, and the bus falls back to the current address. The toast
    // counts as little when it goes as when it came.
    [lower, toast].forEach((element) => element.remove());
    await elapse();
    expect(news()).toEqual(['page visible']);
  });
});

describe('a return before the connection', () => {
  const connect = async () => {
    bridge.emit('Network.networkStatusChange', { connected: true, connectionType: 'wifi' });
    await elapse();
  };
  // A ProgressEvent makes the request fail as a lost connection does, without any reply from the
  // server.
  const leaveCheckUnanswered = () => app.request('/knock-knock').error(new ProgressEvent('error'));

  beforeEach(async () => {
    // No pause reaches an infinite minimum, so the resumed hook stays silent and only app ready is
    // heard.
    lifecycle.registerConsumer(listener('app'), { appResumedMinPauseDuration: Infinity });
    await app.pauseFor(3_600_000);
    leaveCheckUnanswered();
  });

  it.each([
    ['once there is a connection', connect],
    ['at the next visit of a page', () => TestBed.inject(Router).navigateByUrl('/tabs/more')],
  ])('is made up for %s', async (_, event) => {
    expect(news()).toEqual([]);
    await event();
    app.passSessionCheck();
    expect(news()).toEqual(['app ready 3600000']);
    // The missed app ready has been delivered by now, so the same event must not send another
    // check.
    await event();
    expect(app.requests('/knock-knock')).toEqual([]);
  });

  it('is made up for after a check that was sent too early to reach the server', async () => {
    // The app was not ready after the first pause, so its start still counts: 3,600,000 + 1,000 =
    // 3,601,000.
    await app.pauseFor(1000);
    await connect();
    // The check from the resume was still open when the connection came. It fails only now, and
    // another has to follow for the next line to answer.
    leaveCheckUnanswered();
    app.passSessionCheck();
    expect(news()).toEqual(['app ready 3601000']);
  });

  it('counts from the pause after which the app was last ready', async () => {
    // Two short pauses are added to the long one: 3,600,000 + 1,000 + 1,000 = 3,602,000.
    await app.pauseFor(1000);
    leaveCheckUnanswered();
    await app.pauseFor(1000);
    app.passSessionCheck();
    expect(news()).toEqual(['app ready 3602000']);
    // After app ready the count begins anew, and 1,000 is below the minimum of 60,000.
    await app.pauseFor(1000);
    app.passSessionCheck();
    expect(news()).toEqual([]);
  });
});

describe('the deferred queue', () => {
  const defer = (name: string, appReadyPriority: DeferredLifecyclePriority) => {
    const consumer = { vemoLifecycleOnDeferredAppReady: () => void heard.push(name) };
    TestBed.inject(DeferredLifecycleService).registerConsumer(consumer, { appReadyPriority });
    // Returned because unregistering needs the same object.
    return consumer;
  };

  const becomeReadyAfter = async (pauseMs: number) => {
    await app.pauseFor(pauseMs);
    app.passSessionCheck();
  };

  it('runs one callback per tick, the highest priority and the latest first, and reports the delays', async () => {
    const statistics = vi.spyOn(crashReporter, 'captureStatistics');
    defer('low', DeferredLifecyclePriority.LOW);
    defer('earlier', DeferredLifecyclePriority.HIGH);
    defer('later', DeferredLifecyclePriority.HIGH);
    // Half a minute is too short a pause for the queue: a second later nothing has run.
    await becomeReadyAfter(30_000);
    await elapse(1000);
    expect(news()).toEqual([]);

    await becomeReadyAfter(60_000);
    await elapse(100);
    expect(news()).toEqual(['later']);
    // At one callback per 100 ms, the six wait 100, 200 and so on up to 600 ms: 2,100 / 6 gives
    // the average of 350.
    await elapse(1000);
    expect(news()).toEqual(['earlier', 'low']);
    // Three more are the app's own: its texts, the cart and the wine list.
    expect(statistics.mock.calls.filter(([, figures]) => figures?.['queueType'] === 'APP_READY')).toEqual([
      [
        'DeferredLifecycleStatistics',
        { averageDelay: 350, shortestDelay: 100, longestDelay: 600, queueLength: 6, queueType: 'APP_READY' },
      ],
    ]);
  });

  it('forgets what waits when its consumer leaves or the app pauses', async () => {
    defer('too late', DeferredLifecyclePriority.LOW);
    const leaver = defer('leaver', DeferredLifecyclePriority.HIGH);
    await becomeReadyAfter(60_000);
    TestBed.inject(DeferredLifecycleService).unregisterConsumer(leaver);
    await elapse(100);
    // The low callback is still waiting here. The return after one second is too short to queue it
    // again, so silence shows that the pause has emptied the queue.
    bridge.emit('App.appStateChange', { isActive: false });
    await becomeReadyAfter(1000);
    await elapse(1000);
    expect(news()).toEqual([]);
  });
});
