import { ChangeDetectionStrategy, Component, computed, inject, output, signal } from '@angular/core';
import { firstRowsFirst } from '@app/shared/after-paint';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DspSelectors } from '../../stamp-passes.selectors';
import { DspTileComponent } from '../../widgets/dsp-tile.component';

/** As many as a screen shows. */
const FIRST_ROWS = 3;

/** The passes that the customer collects on or has collected on. */
@Component({
  selector: 'app-dsp-tab-status',
  template: `
    @if (!active().length) {
      <app-no-content-placeholder
        image="assets/illustrations/trophy.webp"
        headline="app.dsp.noActivatedDsp.message"
        button="app.dsp.activateNow"
        (buttonClicked)="segmentChanged.emit()"
      />
    }
    <div class="cards">
      @for (dsp of rows(); track dsp.code) {
        <div><app-dsp-tile dspTileType="status" [dspTile]="dsp" /></div>
      }
    </div>
    @if (expired().length) {
      <ion-toggle
        justify="space-between"
        [checked]="showExpiredDsp()"
        (ionChange)="showExpiredDsp.set($event.detail.checked)"
      >
        {{ 'app.dsp.showExpired' | translate }}
      </ion-toggle>
    }
    @if (others().length) {
      <h2>{{ 'app.dsp.additionalDsp.title' | translate }}</h2>
      <p>
        {{ 'app.dsp.otherDSP.description' | translate }}
        <button type="button" (click)="openLoyaltyApp()">{{ 'app.dc.mycoupons.tile.apps.link' | translate }}</button>
      </p>
      <div class="cards">
        @for (dsp of others(); track dsp.code) {
          <div><app-dsp-tile dspTileType="status" [dspTile]="dsp" /></div>
        }
      </div>
    }
  `,
  styleUrl: './tabs.scss',
  imports: [DspTileComponent, IonToggle, NoContentPlaceholderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspTabStatusComponent {
  private readonly store = inject(Store);
  private readonly apps = inject(VemoAppsService);

  /** The customer wants to see the new passes. */
  readonly segmentChanged = output();

  protected readonly active = this.store.selectSignal(DspSelectors.dspActive);
  protected readonly expired = this.store.selectSignal(DspSelectors.dspExpired);
  protected readonly others = this.store.selectSignal(DspSelectors.dspActiveOther);
  protected readonly showExpiredDsp = signal(false);
  private readonly listed = computed(() =>
    this.showExpiredDsp() ? [...this.active(), ...this.expired()] : this.active(),
  );
  protected readonly rows = firstRowsFirst(this.listed, FIRST_ROWS);

  protected openLoyaltyApp(): void {
    const app = this.apps.getStaticVemoAppById('zelvo');
    if (app) void this.apps.openAppStoreOrUrl(app);
  }
}
