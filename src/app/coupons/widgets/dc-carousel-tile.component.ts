import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmarkCircle, star } from 'ionicons/icons';
import { isActive, isFavorite } from '../coupon-rules';
import type { Dc } from '../coupons.model';
import { DcPictureComponent } from './dc-picture.component';
import { DcTimeLeftComponent } from './dc-time-left.component';

/** A coupon in the strip. The carousel hears the click and enlarges it. */
@Component({
  selector: 'app-dc-carousel-tile',
  template: `
    @let dc = dcTile();
    @if (dc && !forSkeleton()) {
      <button type="button">
        <app-dc-picture badgeSize="small" [dc]="dc" [isNew]="dc.isNew" [logoProduct]="dc.logoProduct" />
        <span class="discount"
          >{{ dc.textDiscountAmount }} <small>{{ dc.textDiscountUnit }}</small></span
        >
        <span class="visually-hidden">{{ dc.textDescription }}</span>
        @if (dc.textConditionShort) {
          <span class="condition">{{ dc.textConditionShort }}</span>
        }
        <app-dc-time-left [dc]="dc" />
        <span class="foot">
          <img src="assets/images/logo-vemo.svg" alt="" height="20" />
          @if (isFavorite(dc)) {
            <ion-icon [icon]="icons.star" [attr.aria-label]="'dc.favorite' | translate" />
          } @else if (isActive(dc)) {
            <ion-icon [icon]="icons.checkmarkCircle" [attr.aria-label]="'app.general.activated' | translate" />
          }
        </span>
      </button>
    } @else {
      <div>
        <ion-skeleton-text animated class="picture" />
        <ion-skeleton-text animated style="width: 70%" />
        <ion-skeleton-text animated style="width: 90%" />
        <ion-skeleton-text animated style="width: 55%" />
      </div>
    }
  `,
  styleUrl: './dc-carousel-tile.component.scss',
  imports: [DcPictureComponent, DcTimeLeftComponent, IonIcon, IonSkeletonText, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcCarouselTileComponent {
  readonly dcTile = input<Dc>();
  readonly forSkeleton = input(false, { transform: booleanAttribute });

  protected readonly icons = { checkmarkCircle, star };
  protected readonly isActive = isActive;
  protected readonly isFavorite = isFavorite;
}
