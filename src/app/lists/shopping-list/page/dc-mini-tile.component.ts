import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { injectOpenCouponDetails } from '@app/coupons/coupon-pages';
import { type Dc, DcDisplayStatus, DcStatus } from '@app/coupons/coupons.model';
import { DcImagesPipe } from '@app/coupons/widgets/dc-images.pipe';
import { DcTimeLeftComponent } from '@app/coupons/widgets/dc-time-left.component';
import { untilNextTry } from '@app/shared/picture-tries';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { star } from 'ionicons/icons';

/** Reminds of a coupon while shopping. */
@Component({
  selector: 'app-dc-mini-tile',
  template: `
    @let dc = dcTile();
    <button type="button" (click)="goToDcDetails()">
      <img
        alt=""
        loading="lazy"
        [src]="hasNoPicture() ? defaultImage : (dc | dcImages: 'imageList')"
        (error)="hasNoPicture.set(true)"
      />
      <span class="text">
        <b>{{ dc.textDiscountAmount }} {{ dc.textDiscountUnit }}</b> {{ dc.textDescription }}
      </span>
      @if (isFavourite()) {
        <ion-icon role="img" [icon]="star" [attr.aria-label]="'app.lists.favouriteCoupon' | translate" />
      } @else {
        <app-dc-time-left displayType="dc-mini-tile" [dc]="dc" />
      }
    </button>
  `,
  styles: `
    @use '../../lists' as *;

    button {
      @include action-row;
      @include chevron;
      gap: var(--vemo-space-3);
      border-top: 1px solid var(--vemo-line);
      font: var(--vemo-text-body);
    }

    img {
      flex: none;
      width: 40px;
      height: 40px;
      object-fit: contain;
    }

    .text {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    app-dc-time-left {
      flex: 0 0 25%;
      font-size: 0.8125rem;
      text-align: end;
      overflow-wrap: anywhere;
    }

    ion-icon {
      color: var(--vemo-star);
    }
  `,
  imports: [DcImagesPipe, DcTimeLeftComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcMiniTileComponent {
  private readonly openCouponDetails = injectOpenCouponDetails();

  readonly dcTile = input.required<Dc>();

  protected readonly star = star;
  protected readonly defaultImage = URLS.ASSETS.DEFAULT_IMAGE;
  protected readonly hasNoPicture = untilNextTry(false);
  protected readonly isFavourite = computed(() => this.dcTile().status === DcStatus.NOTICE);

  protected goToDcDetails(): void {
    const { code, displayStatus } = this.dcTile();
    if (displayStatus !== DcDisplayStatus.INVISIBLE) this.openCouponDetails(code);
  }
}
