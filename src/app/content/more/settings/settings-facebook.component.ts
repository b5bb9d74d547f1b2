import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LegalLinksService } from '@app/core/environment/legal-links.service';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { DeviceSelectors } from '@common/device/device.selectors';
import { Facebook } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

async function limitData(isLimited: boolean): Promise<void> {
  await Facebook.setAutoLogAppEventsEnabled({ enabled: !isLimited });
  await Facebook.setAdvertiserIDCollectionEnabled({ enabled: !isLimited });
}

/** Whether the advertising network learns how the app is used. Only its plugin remembers the choice. */
@Component({
  selector: 'settings-facebook',
  template: `
    <h2>{{ 'app.more.settings.facebook.title' | translate }}</h2>
    <div class="group">
      <p class="text">{{ 'app.more.settings.facebook.description' | translate }}</p>
      <ion-toggle justify="space-between" [checked]="limitDataEnabled()" (ionChange)="limitDataChanged($event.target)">
        {{ 'app.more.settings.facebook.limitData.label' | translate }}
      </ion-toggle>
      <button type="button" class="link" (click)="openDataPrivacyLink()">
        <span [innerHTML]="'app.more.settings.facebook.moreInfo' | translate | safeHtml"></span>
      </button>
    </div>
  `,
  styleUrl: './settings.scss',
  imports: [IonToggle, SafeHtmlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsFacebookComponent {
  private readonly store = inject(Store);
  private readonly isRealDevice = this.store.selectSnapshot(DeviceSelectors.getIsRealDevice);
  private readonly legalLinks = inject(LegalLinksService);

  protected readonly limitDataEnabled = signal(false);

  constructor() {
    if (!this.isRealDevice) return;
    Facebook.getAutoLogAppEventsEnabled()
      .then(({ enabled }) => this.limitDataEnabled.set(!enabled))
      .catch(ignore);
  }

  protected async limitDataChanged(toggle: { checked: boolean }): Promise<void> {
    const isLimited = toggle.checked;
    try {
      if (this.isRealDevice) await limitData(isLimited);
      this.limitDataEnabled.set(isLimited);
    } catch {
      toggle.checked = this.limitDataEnabled();
      this.store.dispatch(new DisplayToast({ message: 'app.general.errorOccured' }));
      // The plugin may have taken the first half of the change, and would report that as the whole.
      await limitData(this.limitDataEnabled()).catch(ignore);
    }
  }

  protected openDataPrivacyLink(): void {
    this.legalLinks.open('DATA_PRIVACY');
  }
}
