import { DestroyRef, inject, Injectable, InjectionToken, makeEnvironmentProviders } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { App } from '@capacitor/app';
import { Device } from '@capacitor/device';
import {
  Action,
  type NgxsAfterBootstrap,
  type NgxsOnInit,
  provideStates,
  State,
  type StateContext,
  Store,
} from '@ngxs/store';
import { debounceTime, fromEvent } from 'rxjs';
import type { LifecycleConsumer } from '../lifecycle/lifecycle.model';
import { LifecycleService } from '../lifecycle/lifecycle.service';
import { DevicePro } from '../plugins/plugins';
import { StateStorageBus } from '../storage/state-storage-bus';
import type { StorageHooks } from '../storage/storage.model';
import { ignore } from '../utils/ignore';
import { SetFakeDeviceId, SetRingerMode } from './device.actions';
import { DEVICE, DeviceSelectors, type DeviceStateModel } from './device.selectors';

interface DeviceOptions {
  tabletBreakpoint: number;
}

const COMMON_DEVICE_STATE_MODULE_OPTIONS = new InjectionToken<DeviceOptions>('COMMON_DEVICE_STATE_MODULE_OPTIONS');

const RESIZE_DEBOUNCE_MS = 300;
const APP_IN_A_BROWSER = { name: 'web', id: 'web', build: 'web', version: 'web' };

const DEFAULTS: DeviceStateModel = {
  model: '',
  modelIdentifier: '',
  platform: 'ios',
  uuid: '',
  appVersion: '',
  appBuild: '',
  appId: '',
  appName: '',
  osVersion: '',
  manufacturer: '',
  isVirtual: false,
  isRealDevice: true,
  operatingSystem: 'unknown',
  ringerMode: null,
  canVibrate: null,
  screenSize: 0,
  screenWidth: 0,
  screenHeight: 0,
  tabletMode: false,
  deviceLanguage: '',
  webViewVersion: '',
};

type Context = StateContext<DeviceStateModel>;

/** What the app knows about the phone. Read from the platform at every start, never stored. */
@State({ name: DEVICE, defaults: DEFAULTS })
@Injectable()
class DeviceState implements NgxsOnInit, NgxsAfterBootstrap, LifecycleConsumer, StorageHooks<DeviceStateModel> {
  private readonly options = inject(COMMON_DEVICE_STATE_MODULE_OPTIONS);
  private readonly store = inject(Store);
  private readonly storage = inject(StateStorageBus);
  private readonly lifecycle = inject(LifecycleService);
  private readonly destroyRef = inject(DestroyRef);

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, { key: DEVICE.getName(), ctx });
    this.lifecycle.registerConsumer(this);
  }

  ngxsAfterBootstrap(ctx: Context): void {
    fromEvent(window, 'resize')
      .pipe(debounceTime(RESIZE_DEBOUNCE_MS), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => ctx.patchState(this.measureScreen()));
  }

  vemoStorageCustomReadMethod() {
    return this.readDeviceInfos();
  }

  vemoLifecycleOnAppReady(): void {
    if (!this.store.selectSnapshot(DeviceSelectors.getIsRealDevice)) return;
    DevicePro.ringerMode().then(({ ringerMode }) => this.store.dispatch(new SetRingerMode(ringerMode)), ignore);
  }

  @Action(SetFakeDeviceId)
  setFakeDeviceId(ctx: Context, { deviceId }: SetFakeDeviceId) {
    ctx.patchState({ uuid: deviceId });
  }

  @Action(SetRingerMode)
  setRingerMode(ctx: Context, { ringerMode }: SetRingerMode) {
    ctx.patchState({ ringerMode });
  }

  private async readDeviceInfos(): Promise<DeviceStateModel> {
    const [info, { identifier }, app, language] = await Promise.all([
      Device.getInfo(),
      Device.getId(),
      App.getInfo().catch(() => APP_IN_A_BROWSER),
      DevicePro.getLanguageCode().catch(ignore),
    ]);
    const isRealDevice = info.platform === 'ios' || info.platform === 'android';
    const [model, vibration] = isRealDevice
      ? await Promise.all([DevicePro.modelIdentifier().catch(ignore), DevicePro.canVibrate().catch(ignore)])
      : [];
    return {
      ...DEFAULTS,
      ...info,
      ...model,
      ...vibration,
      ...this.measureScreen(),
      uuid: identifier,
      appVersion: app.version,
      appBuild: app.build,
      appId: app.id,
      appName: app.name,
      deviceLanguage: language?.value ?? '',
      isRealDevice,
    };
  }

  private measureScreen() {
    const { innerWidth: width, innerHeight: height } = window;
    return {
      screenSize: width,
      screenWidth: width,
      screenHeight: height,
      tabletMode: width >= this.options.tabletBreakpoint,
    };
  }
}

export const provideDeviceState = (options: DeviceOptions) =>
  makeEnvironmentProviders([
    { provide: COMMON_DEVICE_STATE_MODULE_OPTIONS, useValue: options },
    provideStates([DeviceState]),
  ]);
