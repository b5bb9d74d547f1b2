import { TestBed } from '@angular/core/testing';
import { SessionEnded } from '@app/auth/auth.actions';
import { ANNA, fail, type SignInApp, startSignIn } from '@app/auth/auth.testing';
import { crashReporter } from '@common/recording/crash-reporter';
import { elapse } from '@testing/app';
import { bridge } from '@testing/bridge';
import { maybeRefused } from '@testing/refusals';
import { injectRefreshStampPasses } from './stamp-pass-pages';
import {
  DspActivate,
  DspDeactivate,
  DspHide,
  DspLoadFromBackend,
  DspRewardsMarkAsRead,
  DspRewardsUpdate,
  DspUnhide,
  DspUpdate,
} from './stamp-passes.actions';
import type { Dsp } from './stamp-passes.model';
import { DSP, DspSelectors } from './stamp-passes.selectors';
import { pass, reward } from './stamp-passes.testing';

const open = pass('open');
const active = pass('active', { status: 'Active' });
const prize = reward('prize', { isUnread: true, shopCode: { codeText: 'SECRET-CODE' } });

let app: SignInApp;

const state = () => app.store.selectSnapshot(DSP);
const stored = (code: string) => app.store.selectSnapshot(DspSelectors.getDsp(code));
const dispatch = (action: object) => app.store.dispatch(action).subscribe(maybeRefused);

/** Returns the request, unanswered. */
function change(Change: new (code: string) => object, code: string) {
  dispatch(new Change(code));
  return app.request(Change.name.replace(/^_?Dsp/, `/dsp/${code}/`));
}

beforeEach(async () => {
  app = await startSignIn();
  await app.signIn(ANNA, 'ZelvoId');
  app.passSessionCheck();
  dispatch(new DspLoadFromBackend({ enableActionCaching: true }));
  app.request('/dsp').flush({ dsp: [open, active], activeCountCurrent: 1 });
  app.request('/dsp/rewards').flush({ rewards: [prize] });
});

describe('a change', () => {
  it('shows and counts at once, and is taken back with a reason when it is refused', () => {
    const request = change(DspActivate, 'open');
    expect(stored('open')?.status).toBe('Active');
    expect(state().activeCountCurrent).toBe(2);

    fail(request, 503, { errorType: 'DspServiceNotAvailableError', message: 'Later' });
    expect(stored('open')).toEqual(open);
    expect(state().activeCountCurrent).toBe(1);
    expect(app.messages()).toContain('app.dsp.error.dspservicenotavailableerror');
  });

  it.each([
    ['the whole pass of the answer', { ...open, status: 'Active', title: 'New' }, 'New'],
    ['its own copy when the answer is empty', null, 'open'],
  ])('ends with %s', (_, answer, title) => {
    change(DspActivate, 'open').flush(answer);
    expect(stored('open')).toEqual({ ...open, status: 'Active', title });
  });

  it('keeps what the server has confirmed meanwhile when it is refused', () => {
    const joining = change(DspActivate, 'open');
    change(DspHide, 'open').flush({ ...open, displayStatus: 'Invisible', title: 'New' });
    expect(stored('open')?.status).toBe('Active');

    fail(joining, 500);
    expect(stored('open')).toEqual({ ...open, displayStatus: 'Invisible', title: 'New' });
  });

  it('survives a list that was asked for before it', () => {
    dispatch(new DspUpdate());
    const joining = change(DspActivate, 'open');
    app.request('/dsp').flush({ dsp: [{ ...open, title: 'New' }], activeCountCurrent: 0 });
    expect(stored('open')?.status).toBe('Active');
    expect(state().activeCountCurrent).toBe(1);

    fail(joining, 500);
    expect(stored('open')).toEqual({ ...open, title: 'New' });
  });

  it('is not undone by a list from before it that arrives after its answer', () => {
    dispatch(new DspUpdate());
    const earlyList = app.request('/dsp');
    change(DspActivate, 'open').flush({ ...open, status: 'Active' });
    expect(earlyList.cancelled).toBe(true);
    app.request('/dsp').flush({ dsp: [{ ...open, status: 'Active' }], activeCountCurrent: 1 });
    expect(state().dspLoad).toBe('loaded');
  });

  it('that has overlapped another of its pass is checked after the last answer', () => {
    const [hiding, showing] = [change(DspHide, 'open'), change(DspUnhide, 'open')];
    showing.flush(open);
    expect(app.requests('/dsp')).toHaveLength(0);
    hiding.flush({ ...open, displayStatus: 'Invisible' });
    app.request('/dsp').flush({ dsp: [open], activeCountCurrent: 0 });
    expect(stored('open')).toEqual(open);
  });

  it('that got no answer is checked, by the next page at the latest', () => {
    const before = app.messages().length;
    fail(change(DspActivate, 'open'), 504);
    expect(app.messages().slice(before)).toEqual(['app.http.outcomeUnknown']);
    fail(app.request('/dsp'), 504);
    dispatch(new DspLoadFromBackend({ enableActionCaching: true }));
    app.request('/dsp').flush({ dsp: [{ ...open, status: 'Active' }], activeCountCurrent: 1 });
    expect(stored('open')?.status).toBe('Active');
  });

  it('is refused with a message even for an unknown reason', () => {
    const before = app.messages().length;
    fail(change(DspActivate, 'open'), 500, { errorType: 'SomethingElse', message: 'x' });
    expect(app.messages().slice(before)).toEqual(['app.general.errorOccured']);
  });

  it('leaves nothing of two quick taps that are both refused', () => {
    const requests = [change(DspHide, 'open'), change(DspUnhide, 'open')];
    requests.forEach((request) => fail(request, 500));
    expect(stored('open')).toEqual(open);
  });

  it('stops a pass only after the customer has agreed', async () => {
    dispatch(new DspDeactivate('active'));
    await elapse();
    expect(stored('active')).toEqual(active);
    expect(app.requests('/Deactivate')).toEqual([]);

    await app.acceptDialog();
    expect(stored('active')?.status).toBe('Closed');
    expect(state().activeCountCurrent).toBe(0);
    expect(app.requests('/dsp/active/Deactivate')).toHaveLength(1);
  });
});

it('keeps a read mark that the server has not taken', () => {
  dispatch(new DspRewardsMarkAsRead(['prize']));
  const request = app.request('/dsp/rewards/mark-as-read');
  expect(request.request.body).toEqual({ codes: ['prize'] });
  fail(request, 500, { errorType: 'DspOtherError', message: 'No' });
  expect(state().rewards[0]?.isUnread).toBe(false);
  expect(app.messages()).toContain('app.dsp.error.dspothererror');
});

it('says once that a pull got no answer, and nothing of the coupons that it fetches as well', () => {
  const pull = TestBed.runInInjectionContext(injectRefreshStampPasses);
  const before = app.messages().length;
  pull().subscribe(maybeRefused);
  for (const path of ['/dsp', '/dsp/rewards', '/dc']) fail(app.request(path), 0);
  expect(app.messages().slice(before)).toEqual(['app.general.errorOccured']);
});

it('reports an empty list and shows it', () => {
  const report = vi.spyOn(crashReporter, 'captureNamedError');
  dispatch(new DspUpdate());
  app.request('/dsp').flush({ activeCountCurrent: 0 });
  expect(state().dsp).toEqual([]);
  expect(report).toHaveBeenCalledWith('DspEmptyResponseError', expect.any(String), {
    zelvo: '111',
    customerId: 'anna',
  });
});

it('forgets a customer at once, in the storage too, and drops their late answers', async () => {
  await elapse(3000);
  expect(bridge.stored.get('STATE_dsp')).toContain('SECRET-CODE');
  dispatch([new DspUpdate(), new DspRewardsUpdate()]);
  const late = [app.request('/dsp'), app.request('/dsp/rewards'), change(DspActivate, 'open')];

  dispatch(new SessionEnded());
  await elapse();
  expect(late.filter(({ cancelled }) => !cancelled)).toEqual([]);
  expect(state()).toMatchObject({ dsp: [], rewards: [], activeCountCurrent: 0 });
  expect(bridge.stored.get('STATE_dsp')).not.toContain('SECRET-CODE');
});

const LISTS = ['dspNew', 'dspNewHidden', 'dspActive', 'dspActiveOther', 'dspExpired'] as const;
const elsewhere: Partial<Dsp> = { status: 'Active', channels: ['RESTAURANT'] };

it.each<[Partial<Dsp>, (typeof LISTS)[number][]]>([
  [{ status: 'Closed', validityStatus: 'Ended' }, ['dspNew']],
  [{ displayStatus: 'Invisible' }, ['dspNewHidden']],
  [{ status: 'Active', displayStatus: 'Invisible', channels: ['VEMO@HOME'] }, ['dspActive']],
  [{ status: 'Complete' }, ['dspActive']],
  [{ status: 'Complete', validityStatus: 'Ended' }, ['dspExpired']],
  [{ status: 'Stopp' }, []],
  [elsewhere, ['dspActiveOther']],
  [{ ...elsewhere, endDate: '2020-03-31T23:59:59.000+0200' }, []],
  [{ status: 'Active', objective: 'ZTAV' }, []],
  [{ channels: undefined }, []],
])('a pass with %j is listed in %j', (fields, lists) => {
  app.patchState(DSP, { dsp: [pass('p', fields)] });
  expect(LISTS.filter((name) => app.store.selectSnapshot(DspSelectors[name]).length)).toEqual(lists);
});
