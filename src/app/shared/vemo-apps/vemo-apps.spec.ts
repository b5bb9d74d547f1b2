import { TestBed } from '@angular/core/testing';
import { TrackClickoutEvent } from '@app/shell/analytics/analytics.actions';
import { DEVICE } from '@common/device/device.selectors';
import { startApp } from '@testing/app';
import { bridge } from '@testing/bridge';
import type { VemoApp } from './vemo-apps.model';
import { VemoAppsService } from './vemo-apps.service';

const installed = () => ({ value: true });
const missing = () => ({ value: false });
const failing = () => Promise.reject(new Error('no launcher'));

it.each([
  ['ios', 'zelvo', installed, ['zelvo://']],
  ['android', 'vemomealbo', installed, ['vemomealbo://']],
  ['android', 'zelvo', installed, ['app://example.vemo.zelvo']],
  ['android', 'zelvo', missing, ['market://details?id=example.vemo.zelvo']],
  ['ios', 'zelvo', failing, ['itms-apps://apps.example/app/id100000001']],
  ['web', 'zelvo', installed, []],
] as const)('opens the app or else its store page: %s, %s, case %#', async (platform, id, launcherAnswer, opened) => {
  const app = await startApp();
  const clickouts = app.watch(TrackClickoutEvent);
  const vemoApps = TestBed.inject(VemoAppsService);
  app.patchState(DEVICE, { platform });
  bridge.answer('AppLauncher.canOpenUrl', launcherAnswer);

  await vemoApps.openAppStoreOrUrl(vemoApps.getStaticVemoAppById(id) as VemoApp);

  expect(bridge.callsOf('AppLauncher.openUrl')).toEqual(opened.map((url) => ({ url })));
  expect(clickouts.map(({ payload }) => payload.url)).toEqual(opened);
  expect(app.toasts()).toHaveLength(platform === 'web' ? 1 : 0);
});
