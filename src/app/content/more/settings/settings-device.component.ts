import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, type WritableSignal } from '@angular/core';
import { DeviceSelectors } from '@common/device/device.selectors';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { Diagnostic } from '@common/plugins/plugins';
import type { PermissionStatus } from '@common/plugins/plugins.model';
import { ignore } from '@common/utils/ignore';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

const DevicePermissionStatus = {
  Authorized: 'authorized',
  Unauthorized: 'unauthorized',
  Ondemand: 'ondemand',
  NotRequested: 'n/a',
} as const;
type DevicePermissionStatus = (typeof DevicePermissionStatus)[keyof typeof DevicePermissionStatus];

const { Authorized, Unauthorized, Ondemand, NotRequested } = DevicePermissionStatus;

const STATUS_TEXTS = {
  [Authorized]: 'app.more.settings.device.authorized',
  [Unauthorized]: 'app.more.settings.device.notAuthorized',
  [Ondemand]: 'app.more.settings.device.byRequest',
  [NotRequested]: 'app.more.settings.device.notApplicable',
};

const STATUS_OF_ANSWER: Partial<Record<PermissionStatus, DevicePermissionStatus>> = {
  not_determined: NotRequested,
  denied_once: Unauthorized,
  denied: Unauthorized,
  granted: Authorized,
  granted_when_in_use: Ondemand,
};

/** An answer that we do not know leaves the row as it is. */
function show(row: WritableSignal<DevicePermissionStatus>, answer: Promise<{ status: PermissionStatus }>): void {
  answer
    .then(({ status }) => row.update((shown) => STATUS_OF_ANSWER[status] ?? shown))
    .catch(() => row.set(Unauthorized));
}

/** What the phone lets the app do. */
@Component({
  selector: 'settings-device',
  template: `
    <header>
      <h2>{{ 'app.more.settings.device.title' | translate }}</h2>
      @if (isRealDevice) {
        <button type="button" (click)="openSysSettings()">{{ 'app.general.edit' | translate }}</button>
      }
    </header>
    <dl class="group">
      @for (row of rows; track row.label) {
        <div>
          <dt>{{ row.label | translate }}</dt>
          <dd>{{ statusTexts[row.status()] | translate }}</dd>
        </div>
      }
    </dl>
    <p class="note">{{ 'app.more.settings.device.description' | translate }}</p>
  `,
  styleUrl: './settings.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsDeviceComponent implements LifecycleConsumer {
  private readonly location = signal<DevicePermissionStatus>(Unauthorized);
  private readonly camera = signal<DevicePermissionStatus>(Unauthorized);
  private readonly push = signal<DevicePermissionStatus>(Unauthorized);

  protected readonly isRealDevice = inject(Store).selectSnapshot(DeviceSelectors.getIsRealDevice);
  protected readonly statusTexts = STATUS_TEXTS;
  protected readonly rows = [
    { label: 'app.more.settings.device.location', status: this.location },
    { label: 'app.more.settings.device.camera', status: this.camera },
    { label: 'app.more.settings.device.pushNotifications', status: this.push },
  ];

  constructor() {
    const lifecycle = inject(LifecycleService);
    lifecycle.registerComponentConsumer(this);
    inject(DestroyRef).onDestroy(() => lifecycle.unregisterConsumer(this));
    this.checkAuthorizations();
  }

  vemoLifecycleOnAppResumed(): void {
    this.checkAuthorizations();
  }

  protected openSysSettings(): void {
    Diagnostic.switchToSettings().catch(ignore);
  }

  private checkAuthorizations(): void {
    if (!this.isRealDevice) return;
    show(this.camera, Diagnostic.getCameraAuthorizationStatus({ externalStorage: false }));
    show(this.location, Diagnostic.getLocationAuthorizationStatus());
    Diagnostic.isRemoteNotificationsEnabled()
      .then(({ enabled }) => this.push.set(enabled ? Authorized : Unauthorized))
      .catch(() => this.push.set(Unauthorized));
  }
}
