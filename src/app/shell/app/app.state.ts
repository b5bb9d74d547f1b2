import { inject, Injectable } from '@angular/core';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { DeviceSelectors } from '@common/device/device.selectors';
import { SystemBrowser } from '@common/plugins/plugins';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import { StateStorageService } from '@common/storage/state-storage.service';
import type { StorageHooks } from '@common/storage/storage.model';
import { ignore } from '@common/utils/ignore';
import { isWebAddress } from '@common/utils/is-web-address';
import { Action, type NgxsOnInit, State, type StateContext, Store } from '@ngxs/store';
import { FloodlightFootprintService } from '../in-app-browser/floodlight-footprint.service';
import { IabLoad } from '../in-app-browser/in-app-browser.actions';
import { NavigateToPage } from '../navigation/navigation.actions';
import { RouteType } from '../navigation/navigation.model';
import { appReload } from './app-reload';
import {
  AppResetToDefaults,
  DismissLoadingSpinner,
  DisplayLoadingSpinner,
  OpenUrl,
  OpenUrlInSystemBrowser,
} from './app.actions';
import { APP, type AppStateModel } from './app.selectors';
import { BuildconfigService } from './buildconfig.service';

const DEFAULTS: AppStateModel = { version: '', build: '0', lastBuild: 0, lastPreload: 0, loading: false };

/** Time to read the message before the app starts again. */
const RELOAD_AFTER_RESET_MS = 1000;

type Context = StateContext<AppStateModel>;

@State({ name: APP, defaults: DEFAULTS })
@Injectable()
export class AppState implements NgxsOnInit, StorageHooks<AppStateModel> {
  private readonly store = inject(Store);
  private readonly storageBus = inject(StateStorageBus);
  private readonly storage = inject(StateStorageService);
  private readonly buildconfigService = inject(BuildconfigService);
  private readonly floodlightFootprintService = inject(FloodlightFootprintService);

  ngxsOnInit(ctx: Context): void {
    this.storageBus.register(this, { key: APP.getName(), ctx });
  }

  vemoStorageCustomReadMethod(): AppStateModel {
    return { ...DEFAULTS, ...this.buildconfigService.all() };
  }

  @Action(DisplayLoadingSpinner)
  displayLoadingSpinner(ctx: Context) {
    ctx.patchState({ loading: true });
  }

  @Action(DismissLoadingSpinner)
  dismissLoadingSpinner(ctx: Context) {
    ctx.patchState({ loading: false });
  }

  @Action(OpenUrl)
  openUrl(ctx: Context, { url }: OpenUrl) {
    if (isWebAddress(url)) return ctx.dispatch(new IabLoad({ url }));

    // The server may leave out the leading slash, by which a page that is already open knows its own address.
    const pageUrl = url.startsWith('/') ? url : `/${url}`;
    return ctx.dispatch(new NavigateToPage({ route: { url: pageUrl, routeType: RouteType.DetailPage } }));
  }

  @Action(OpenUrlInSystemBrowser)
  openUrlInSystemBrowser(_: Context, action: OpenUrlInSystemBrowser) {
    const url = this.floodlightFootprintService.addUrlParameters(action.url);
    if (this.store.selectSnapshot(DeviceSelectors.getIsRealDevice)) SystemBrowser.open({ url }).catch(ignore);
    // Addresses come from the server's content, and a window opened on a script would run it as the app.
    else if (new URL(url).protocol !== 'javascript:') window.open(url, '_system', 'noopener');
  }

  @Action(AppResetToDefaults)
  appResetToDefaults() {
    void this.wipeAndReload();
  }

  private async wipeAndReload(): Promise<void> {
    await this.storageBus.suspendWrites();
    try {
      await this.storage.clearStorage();
    } catch {
      return this.storageBus.resumeWrites();
    }
    this.store.dispatch(
      new DisplayToast({ message: 'app.more.appInfo.appReset.success', type: UiHintCssClass.Success }),
    );
    setTimeout(() => appReload.reload(), RELOAD_AFTER_RESET_MS);
  }
}
