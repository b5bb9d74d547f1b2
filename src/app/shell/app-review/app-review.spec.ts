import { TestBed } from '@angular/core/testing';
import { DEVICE } from '@common/device/device.selectors';
import { elapse, startApp, type TestApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import { APP } from '../app/app.selectors';
import { PreferencesSelectors } from '../preferences/preferences.selectors';
import { AppReviewService } from './app-review.service';

const MINUTE = 60_000;
const WEEK = 7 * 24 * 60 * MINUTE;

let app: TestApp;

beforeEach(async () => void (app = await startApp()));

const record = () => app.store.selectSnapshot(PreferencesSelectors.appReview);

/** Tells how many reviews this run of the app has asked for. */
async function openAt(time: number) {
  vi.setSystemTime(time);
  TestBed.inject(AppReviewService).appHasLaunched();
  await elapse();
  return bridge.callsOf('RateApp.requestReview').length;
}

it('asks after more than a week, once for each version', async () => {
  bridge.fail('RateApp.requestReview');
  const first = Date.now();
  expect(await openAt(first)).toBe(0);
  expect(await openAt(first + WEEK)).toBe(0);
  expect(await openAt(first + WEEK + 1)).toBe(1);
  expect(await openAt(first + 3 * WEEK)).toBe(1);

  app.patchState(APP, { version: '99' });
  const updated = first + 4 * WEEK;
  expect(await openAt(updated)).toBe(1);
  expect(record()).toEqual({ appVersion: '99', firstOpenTimestamp: updated, openCount: 1, reviewRequested: false });
  expect(await openAt(updated + WEEK + 1)).toBe(2);
  expect(app.dialogs()).toEqual([]);
});

it.each([
  [15 * MINUTE - 1, 1],
  [15 * MINUTE, 2],
])('counts a start and a return after %i ms as %i', async (pause, opens) => {
  await openAt(Date.now());
  await app.pauseFor(pause);
  expect(record().openCount).toBe(opens);
});

it('counts nothing in a desktop browser', async () => {
  app.patchState(DEVICE, { isRealDevice: false, platform: 'web' });
  const before = record();
  await openAt(Date.now());
  expect(record()).toBe(before);
});
