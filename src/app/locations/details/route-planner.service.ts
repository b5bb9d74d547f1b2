import { inject, Injectable } from '@angular/core';
import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import { TrackClickoutEvent } from '@app/shell/analytics/analytics.actions';
import { AppLauncher } from '@capacitor/app-launcher';
import { DeviceSelectors } from '@common/device/device.selectors';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import type { GeoPoint } from '../locations.model';

const GOOGLE_MAPS_APP = 'comgooglemaps://';
const APPLE_MAPS = 'https://maps.apple.com/';

const canOpen = (url: string) =>
  AppLauncher.canOpenUrl({ url }).then(
    ({ value }) => value,
    () => false,
  );

/** Hands the way to a store over to the phone's map app. A browser has none. */
@Injectable({ providedIn: 'root' })
export class RoutePlannerService {
  private readonly store = inject(Store);

  readonly hasMapApp = this.store.selectSignal(DeviceSelectors.getIsRealDevice);

  async openMapApp({ latitude, longitude }: GeoPoint): Promise<void> {
    const destination = `${latitude},${longitude}`;
    const [hasGoogle, hasApple] = await Promise.all([GOOGLE_MAPS_APP, APPLE_MAPS].map(canOpen));

    if (this.store.selectSnapshot(DeviceSelectors.platform) === 'android') {
      this.open(`google.navigation:q=${destination}&mode=d`);
    } else if (hasGoogle && hasApple) {
      this.askWhichApp(destination);
    } else {
      this.open(`${APPLE_MAPS}?daddr=${destination}`);
    }
  }

  private askWhichApp(destination: string): void {
    const openIn = (app: string) => () => this.open(`${app}?daddr=${destination}`);
    this.store.dispatch(
      new DisplayDialog({
        title: 'point.of.service.plan.route',
        message: 'app.locations.directions.prompt',
        buttons: [
          { text: 'app.locations.directions.appleMapApp', handler: openIn(APPLE_MAPS) },
          { text: 'Google Maps', handler: openIn(GOOGLE_MAPS_APP) },
          { text: 'app.general.cancel', role: 'cancel', cssClass: 'secondary' },
        ],
      }),
    );
  }

  private open(url: string): void {
    this.store.dispatch(new TrackClickoutEvent({ url }));
    AppLauncher.openUrl({ url }).catch(ignore);
  }
}
