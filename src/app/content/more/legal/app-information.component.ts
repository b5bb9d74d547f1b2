import { KeyValuePipe } from '@angular/common';
import { HttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Logout } from '@app/auth/auth.actions';
import { rest } from '@app/core/http/rest';
import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import { AppResetToDefaults } from '@app/shell/app/app.actions';
import { AppSelectors } from '@app/shell/app/app.selectors';
import { DEVICE } from '@common/device/device.selectors';
import { MarketingCloud } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { catchError, defaultIfEmpty, map, of } from 'rxjs';
import { toMorePage } from '../more-pages';
import { SubPageComponent } from '../sub-page.component';

const UNKNOWN_SERVER = '???';
const TAPS_TO_DEBUG = 6;

/** What the customer service asks for when something goes wrong, and the two ways to start afresh. */
@Component({
  selector: 'app-app-information',
  templateUrl: './app-information.component.html',
  styleUrl: './legal.scss',
  imports: [KeyValuePipe, SubPageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppInformationComponent {
  private readonly store = inject(Store);
  private readonly http = inject(HttpClient);
  private openDebugAtSix = 0;

  protected readonly device = this.store.selectSnapshot(DEVICE);
  protected readonly version = this.store.selectSnapshot(AppSelectors.version);
  protected readonly build = this.store.selectSnapshot(AppSelectors.build);
  protected readonly currentServer = toSignal(this.askWhoIsThere(), { initialValue: '' });
  protected readonly marketingCloudKeyValuePairs = signal<Record<string, string>>({});

  constructor() {
    if (this.device.isRealDevice) this.readMarketingCloud().catch(ignore);
  }

  ionViewWillEnter(): void {
    this.openDebugAtSix = 0;
  }

  protected openDebugIncrement(): void {
    this.openDebugAtSix = (this.openDebugAtSix + 1) % TAPS_TO_DEBUG;
    if (this.openDebugAtSix === 0) this.store.dispatch(toMorePage('legal/notice/app-information/debug'));
  }

  protected forceLogout(): void {
    this.store.dispatch(new Logout());
  }

  protected appReset(): void {
    this.store.dispatch(
      new DisplayDialog({
        title: 'app.more.appInfo.appReset',
        message: 'app.more.appInfo.appReset.alert',
        buttons: [
          { text: 'app.general.reset', handler: () => void this.store.dispatch(new AppResetToDefaults()) },
          { text: 'app.general.cancel', role: 'cancel', cssClass: 'secondary' },
        ],
      }),
    );
  }

  private askWhoIsThere() {
    return this.http.get<{ whoIsThere?: string } | null>(rest`/knock-knock`).pipe(
      map((reply) => reply?.whoIsThere || UNKNOWN_SERVER),
      catchError(() => of(UNKNOWN_SERVER)),
      defaultIfEmpty(UNKNOWN_SERVER),
    );
  }

  /** One after the other, so that what was read before a failure stays. */
  private async readMarketingCloud(): Promise<void> {
    const show = (name: string, isSet: boolean, value = '') =>
      this.marketingCloudKeyValuePairs.update((pairs) => ({ ...pairs, [name]: isSet ? value : 'n/a' }));

    const { hasContactKey, contactKey } = await MarketingCloud.contactKey();
    show('contactKey', hasContactKey, contactKey);
    const { hasDeviceIdentifier, deviceIdentifier } = await MarketingCloud.deviceIdentifier();
    show('deviceIdentifier', hasDeviceIdentifier, deviceIdentifier);
    const { hasDeviceToken, deviceToken } = await MarketingCloud.deviceToken();
    show('deviceToken', hasDeviceToken, deviceToken);
  }
}
