import { effect, inject, signal } from '@angular/core';
import type { VemoApp } from '@app/shared/vemo-apps/vemo-apps.model';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { DeviceSelectors } from '@common/device/device.selectors';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';

/** Whether another app of the group is on this phone, and the way to it. It counts as missing until the phone answers. */
export function injectSiblingApp(record: () => VemoApp | null | undefined) {
  const vemoApps = inject(VemoAppsService);
  const platform = inject(Store).selectSignal(DeviceSelectors.platform);
  const isInstalled = signal(false);

  async function checkAppIsInstalled(app: VemoApp): Promise<void> {
    const installed = await vemoApps.filterInstalledApps([app]);
    isInstalled.set(installed.length > 0);
  }

  function openApp(app: VemoApp, url?: string): void {
    (url ? vemoApps.openAppUrl(url) : vemoApps.openApp(app)).catch(ignore);
  }

  effect(() => {
    const app = record();
    if (app) void checkAppIsInstalled(app);
  });

  return {
    isInstalled: isInstalled.asReadonly(),
    platformIsIos: () => platform() === 'ios',

    /** @param url Where to open the installed app, if not at its start. */
    open(url?: string): void {
      const app = record();
      if (!app) return;
      if (isInstalled()) openApp(app, url);
      else void vemoApps.openAppStoreOrUrl(app);
    },
  };
}
