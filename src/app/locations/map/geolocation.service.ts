import { inject, Injectable } from '@angular/core';
import { DisplayDialog, DisplayToast } from '@app/core/notifications/notifications.actions';
import type { Dialog } from '@app/core/notifications/notifications.model';
import { Geolocation } from '@capacitor/geolocation';
import { DeviceSelectors } from '@common/device/device.selectors';
import { Diagnostic } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import type { GeoPoint } from '../locations.model';
import { LocationServiceAvailability } from './map.model';

const { AVAILABLE, DISABLED_APP, DISABLED_OS, NOT_DETERMINED } = LocationServiceAvailability;

export const NO_POSITION = "GEOLOCATION: Couldn't geolocate the user";

/** As a browser reports it, and as the phone does for the app's permission and for its location services. */
const REFUSAL_CODES: unknown[] = [1, 'OS-PLUG-GLOC-0003', 'OS-PLUG-GLOC-0007'];

export const isPermissionRefusal = (failure: unknown) =>
  REFUSAL_CODES.includes((failure as { code?: unknown } | undefined)?.code);

const DISABLED_FOR_APP: Dialog = {
  title: 'app.geolocate.error.locationDisabledForApp.title',
  message: 'app.geolocate.error.locationDisabledForApp.message',
  buttons: [
    { text: 'app.general.cancel', role: 'cancel', cssClass: 'secondary' },
    { text: 'app.general.settings', handler: () => void Diagnostic.switchToSettings().catch(ignore) },
  ],
};

const disabledForPhone = (platform: string): Dialog => ({
  title: 'app.geolocate.error.locationDisabledForOs.title',
  message:
    platform === 'ios'
      ? 'app.geolocate.error.locationDisabledForOs.message.ios'
      : 'app.geolocate.error.locationDisabledForOs.message',
  buttons: [{ text: 'app.general.ok' }],
});

async function getLocation(): Promise<GeoPoint | undefined> {
  const options = { enableHighAccuracy: false, maximumAge: 0, timeout: 5000 };
  const position = await Geolocation.getCurrentPosition(options).catch(() => undefined);
  return position && { latitude: position.coords.latitude, longitude: position.coords.longitude };
}

/** The phone's position, with all that the permission to read it takes. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly store = inject(Store);

  /** Never rejects. When there is no position, the person has been told why. */
  async geolocateUser(): Promise<GeoPoint | undefined> {
    const mayAsk = await this.askForPermission().catch(() => false);
    const position = mayAsk ? await getLocation() : undefined;
    if (!position) this.explain(await this.getLocationServiceAvailability().catch(() => undefined));
    return position;
  }

  private async askForPermission(): Promise<boolean> {
    const availability = await this.getLocationServiceAvailability();
    if (availability === NOT_DETERMINED) {
      const { status } = await Diagnostic.requestLocationAuthorization({ mode: 'when_in_use' });
      return status !== 'denied';
    }
    // After a refusal, Android may ask again when the position is requested.
    return availability === AVAILABLE || (availability === DISABLED_APP && this.platform() === 'android');
  }

  private async getLocationServiceAvailability(): Promise<LocationServiceAvailability> {
    if (!this.store.selectSnapshot(DeviceSelectors.getIsRealDevice)) return AVAILABLE;
    if (!(await Diagnostic.isLocationEnabled()).enabled) return DISABLED_OS;
    if ((await Diagnostic.isLocationAuthorized()).authorized) return AVAILABLE;
    const { status } = await Diagnostic.getLocationAuthorizationStatus();
    return status === 'not_determined' ? NOT_DETERMINED : DISABLED_APP;
  }

  private explain(availability?: LocationServiceAvailability): void {
    if (availability === DISABLED_OS) this.store.dispatch(new DisplayDialog(disabledForPhone(this.platform())));
    else if (availability === DISABLED_APP) this.store.dispatch(new DisplayDialog(DISABLED_FOR_APP));
    else this.store.dispatch(new DisplayToast({ message: NO_POSITION }));
  }

  private platform(): string {
    return this.store.selectSnapshot(DeviceSelectors.platform);
  }
}
