import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayToast, SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { TrackClickoutEvent } from '@app/shell/analytics/analytics.actions';
import { AppLauncher } from '@capacitor/app-launcher';
import { DeviceSelectors } from '@common/device/device.selectors';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import type { VemoApp } from './vemo-apps.model';

/** Finds and opens the retailer's other apps, or their pages in the phone's store. */
@Injectable({ providedIn: 'root' })
export class VemoAppsService {
  private readonly store = inject(Store);

  getStaticVemoApps(): readonly VemoApp[] {
    return ENVIRONMENT.STATIC_DATA.VEMO_APPS;
  }

  getStaticVemoAppById(id: string): VemoApp | undefined {
    return this.getStaticVemoApps().find((app) => app.id === id);
  }

  async filterInstalledApps(apps: readonly VemoApp[]): Promise<VemoApp[]> {
    const tested = await Promise.all(apps.map((app) => this.checkIfAppIsInstalled(app)));
    return tested.filter((app) => app !== null);
  }

  async checkIfAppIsInstalled(app: VemoApp): Promise<VemoApp | null> {
    const url = this.onThisPhone(app.idIos, app.idAndroid);
    try {
      return url && (await AppLauncher.canOpenUrl({ url })).value ? app : null;
    } catch {
      const message = `Unable to check the local availability of the app, ${url}`;
      this.store.dispatch(new SetSentryBreadcrumb({ action: 'Function => checkIfAppIsInstalled', message }));
      return null;
    }
  }

  openApp({ idIos, idAndroid, appUrlAndroid }: VemoApp) {
    return this.openAppUrl(this.onThisPhone(idIos, appUrlAndroid ?? `app://${idAndroid}`) ?? idIos);
  }

  openAppUrl(url: string) {
    this.store.dispatch(new TrackClickoutEvent({ url }));
    return AppLauncher.openUrl({ url });
  }

  openAppStore(url: string) {
    return this.openAppUrl(url);
  }

  async openAppStoreOrUrl(app: VemoApp): Promise<void> {
    const storeUrl = this.onThisPhone(app.storeUrlIos, app.storeUrlAndroid);
    if (storeUrl) {
      const isInstalled = await this.checkIfAppIsInstalled(app);
      await (isInstalled ? this.openApp(app) : this.openAppStore(storeUrl)).catch(ignore);
      return;
    }
    this.store.dispatch(
      new DisplayToast({
        message: 'app.more.cards.openZelvoApp.availablity.error',
        type: UiHintCssClass.Error,
        dismissButtonLabel: 'app.general.ok',
        dismissAfterSeconds: 5,
      }),
    );
  }

  private onThisPhone(ios: string, android: string): string | undefined {
    return { ios, android, web: undefined }[this.store.selectSnapshot(DeviceSelectors.platform)];
  }
}
