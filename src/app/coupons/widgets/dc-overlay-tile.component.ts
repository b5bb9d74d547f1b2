import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { selectWith } from '@app/shared/select-with';
import { PopoverController } from '@common/ui/ionic';
import { ignore } from '@common/utils/ignore';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { DcChangesService } from '../coupon-changes.service';
import { injectOpenCouponDetails } from '../coupon-pages';
import { isActive } from '../coupon-rules';
import type { Dc } from '../coupons.model';
import { DcSelectors } from '../coupons.selectors';
import { DcFavoriteButtonComponent } from './dc-favorite-button.component';
import { DcPictureComponent } from './dc-picture.component';
import { DcTimeLeftComponent } from './dc-time-left.component';

/** A coupon of the carousel, enlarged. */
@Component({
  selector: 'app-dc-overlay-tile',
  template: `
    <app-dc-favorite-button [dc]="dc()" />
    <app-dc-picture [dc]="dc()" [isNew]="dc().isNew" [logoProduct]="dc().logoProduct" />
    <h2>
      {{ dc().textDiscountAmount }} <small>{{ dc().textDiscountUnit }}</small>
    </h2>
    @if (dc().textDescription) {
      <p>{{ dc().textDescription }}</p>
    }
    @if (dc().textConditionShort) {
      <p class="condition">{{ dc().textConditionShort }}</p>
    }
    <app-dc-time-left displayType="dc-detail" [dc]="dc()" />
    <div class="foot">
      <img src="assets/images/logo-vemo.svg" alt="" height="20" />
      <button type="button" (click)="goToDcDetails()">{{ 'app.dc.details.coupons.to.details' | translate }}</button>
    </div>
    <ion-button
      [color]="isActive() ? 'medium' : 'primary'"
      [fill]="isActive() ? 'outline' : 'solid'"
      [disabled]="isUpdatingDcActiveStatus()"
      (click)="toggleActivation()"
    >
      <app-busy-label [busy]="isUpdatingDcActiveStatus()">
        {{ (isActive() ? 'app.general.inactive' : 'app.general.activate') | translate }}
      </app-busy-label>
    </ion-button>
  `,
  styleUrl: './dc-overlay-tile.component.scss',
  imports: [
    BusyLabelComponent,
    DcFavoriteButtonComponent,
    DcPictureComponent,
    DcTimeLeftComponent,
    IonButton,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcOverlayTileComponent {
  private readonly changes = inject(DcChangesService);
  private readonly popovers = inject(PopoverController);
  private readonly openDetails = injectOpenCouponDetails();

  readonly dcTile = input.required<Dc>();

  /** The overlay keeps the coupons that it was opened with, so the card looks up the present state of its own. */
  private readonly stored = selectWith(() => DcSelectors.getDc(this.dcTile().code));
  protected readonly dc = computed(() => this.stored() ?? this.dcTile());
  protected readonly isActive = computed(() => isActive(this.dc()));
  protected readonly isUpdatingDcActiveStatus = signal(false);

  protected async toggleActivation(): Promise<void> {
    if (this.isUpdatingDcActiveStatus()) return;
    this.isUpdatingDcActiveStatus.set(true);
    await this.changes.toggleActivation(this.dc());
    this.isUpdatingDcActiveStatus.set(false);
  }

  protected async goToDcDetails(): Promise<void> {
    const dc = this.dc();
    await this.popovers.dismiss(dc).catch(ignore);
    this.openDetails(dc.code);
  }
}
