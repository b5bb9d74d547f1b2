import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AuthComplete, BreakAuthToken, BreakRefreshToken } from '@app/auth/auth.actions';
import { LoginType } from '@app/auth/auth.model';
import { DisplayAgbPage, DisplayDsvPage } from '@app/auth/user/user.actions';
import { AgbType } from '@app/auth/user/user.model';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { IabInterceptedUrl } from '@app/shell/in-app-browser/in-app-browser.actions';
import { BustOfflineStorageCache } from '@app/shell/offline/offline.actions';
import { LoginComplete, RefreshToken } from '@common/auth/common-auth.actions';
import { SetFakeDeviceId } from '@common/device/device.actions';
import { SetMaintenanceMode, SetNetworkState, UnsetMaintenanceMode } from '@common/network/network.actions';
import { AlertController } from '@common/ui/ionic';
import { Store } from '@ngxs/store';
import { injectScanProduct } from './product-scan';
import { injectActionTool, tool, type Tools } from './tool';

const TEST_BARCODE = '2900000001237';
const OFFLINE = { connected: false, connectionType: 'none' };
const ONLINE = { connected: true, connectionType: 'wifi' };

/** These put the app into states that are hard to bring about on demand. */
export function injectStateTools(): Tools {
  const store = inject(Store);
  const alerts = inject(AlertController);
  const destroyRef = inject(DestroyRef);
  const actionTool = injectActionTool();
  const scanProduct = injectScanProduct();

  async function askForDeeplink(): Promise<void> {
    const follow = ({ url }: { url: string }) => {
      if (url) store.dispatch(new IabInterceptedUrl(url));
    };
    const placeholder = `${ENVIRONMENT.API.HOST}/`;
    const alert = await alerts.create({
      cssClass: 'ui-dialog',
      message: 'Enter URL to simulate a deeplink:',
      htmlAttributes: { 'aria-label': 'Test Deeplink' },
      inputs: [{ name: 'url', type: 'text', placeholder, attributes: { 'aria-label': 'URL' } }],
      buttons: [{ text: 'Test Deeplink', handler: follow }],
    });
    await alert.present();
  }

  return {
    testDeeplink: tool('Test Deeplink', askForDeeplink),
    handleScannedProduct: tool('Trigger HandleScannedProduct', () =>
      scanProduct(TEST_BARCODE).pipe(takeUntilDestroyed(destroyRef)).subscribe(),
    ),
    setMaintenanceMode: actionTool('Set Maintenanance Mode', () => new SetMaintenanceMode()),
    unsetMaintenanceMode: actionTool('Unset Maintenanance Mode', () => new UnsetMaintenanceMode()),
    setNetworkOffline: actionTool('Set Network Offline', () => new SetNetworkState(OFFLINE)),
    setNetworkOnline: actionTool('Set Network Online', () => new SetNetworkState(ONLINE)),
    breakAuthToken: actionTool('Break Auth Token', () => new BreakAuthToken()),
    breakRefreshToken: actionTool('Break Refresh Token', () => new BreakRefreshToken()),
    refreshAuthToken: actionTool('Refresh Auth Token', () => new RefreshToken()),
    authComplete: actionTool('Auth Complete', () => new AuthComplete(false)),
    loginComplete: actionTool('Login Complete', () => new LoginComplete(false, LoginType.Shop)),
    setFakeDeviceId: actionTool('Set Device Id: test-device-id', () => new SetFakeDeviceId()),
    displayAgbPage: actionTool('Display Agb Page', () => new DisplayAgbPage(AgbType.ZVID)),
    displayDsvPage: actionTool('Display Dsv Page', () => new DisplayDsvPage()),
    bustOfflineStorageCache: actionTool('Bust Offline Storage Cache', () => new BustOfflineStorageCache()),
  };
}
