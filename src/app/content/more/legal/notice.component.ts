import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { AppSelectors } from '@app/shell/app/app.selectors';
import { DEVICE } from '@common/device/device.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { MenuRowComponent } from '../menu-row.component';
import { toMorePage } from '../more-pages';
import { SubPageComponent } from '../sub-page.component';

const OWNER = {
  name: 'Vemo AG',
  street: 'Marktgasse 1',
  town: '5000 Aarau',
  phone: '+41 10 555 00 01',
  email: URLS.LEGAL.IMPRESSUM_EMAIL_ADDRESS,
};

/** Who publishes the app, and which version this is. */
@Component({
  selector: 'app-notice',
  template: `
    <app-sub-page heading="app.more.legal.legalNotice.label">
      <section>
        <h2>{{ 'app.more.legal.legalNotice.owner' | translate }}</h2>
        <div class="group">
          <p>
            <b>{{ owner.name }}</b>
            <span>{{ owner.street }}</span>
            <span>{{ owner.town }}</span>
            <a [href]="phoneLink">{{ owner.phone }}</a>
          </p>
          <p>
            <a [href]="mailtoLink">{{ owner.email }}</a>
          </p>
        </div>
      </section>
      <section>
        <h2>Version</h2>
        <p class="group">Vemo {{ version }} ({{ build }})</p>
      </section>
      <div class="group">
        <app-menu-row label="app.more.additionalAppInfo" (click)="openAppInformation()" />
      </div>
    </app-sub-page>
  `,
  styleUrl: './legal.scss',
  imports: [MenuRowComponent, SubPageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeComponent {
  private readonly store = inject(Store);

  protected readonly owner = OWNER;
  protected readonly version = this.store.selectSnapshot(AppSelectors.version);
  protected readonly build = this.store.selectSnapshot(AppSelectors.build);
  protected readonly phoneLink = `tel:${OWNER.phone.replaceAll(' ', '')}`;
  protected readonly mailtoLink = this.generateMailtoLink();

  protected openAppInformation(): void {
    this.store.dispatch(toMorePage('legal/notice/app-information'));
  }

  private generateMailtoLink(): string {
    const { platform, osVersion } = this.store.selectSnapshot(DEVICE);
    const body = URLS.LEGAL.IMPRESSUM_EMAIL_BODY.replace('{appVersion}', this.version)
      .replace('{osPlatform}', platform)
      .replace('{osVersion}', osVersion);
    return `mailto:${OWNER.email}?body=${encodeURIComponent(body)}`;
  }
}
