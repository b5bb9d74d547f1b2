import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ProductFlagComponent } from '@app/product/flag/product-flag.component';
import { ImagesSliderComponent } from '@app/product/images-slider/images-slider.component';
import { tintOf } from '@app/product/pictures/picture-ground';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { childrenOf, isActive, isGroup } from '../coupon-rules';
import type { Dc } from '../coupons.model';
import { DcBadgeComponent } from '../widgets/dc-badge.component';
import { DcFavoriteButtonComponent } from '../widgets/dc-favorite-button.component';
import { DcImagesPipe } from '../widgets/dc-images.pipe';
import { DcTimeLeftComponent } from '../widgets/dc-time-left.component';
import { DcActivations, waitingChildrenOf } from './activations';
import { DcButtonProgressComponent } from './dc-button-progress.component';

/** The top of the details page: what the coupon gives, for how long, and its main button. */
@Component({
  selector: 'app-dc-summary',
  templateUrl: './dc-summary.component.html',
  styleUrl: './dc-summary.component.scss',
  imports: [
    DcBadgeComponent,
    DcButtonProgressComponent,
    DcFavoriteButtonComponent,
    DcImagesPipe,
    DcTimeLeftComponent,
    ImagesSliderComponent,
    IonButton,
    ProductFlagComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcSummaryComponent {
  readonly dc = input.required<Dc>();
  readonly groupDcActivationForbidden = input(false);

  protected readonly activations = inject(DcActivations);
  protected readonly tint = computed(() => tintOf(this.dc().code));
  protected readonly isGroup = computed(() => isGroup(this.dc()));
  protected readonly canActivateAll = computed(() => waitingChildrenOf(this.dc()).length > 0);
  protected readonly canDeactivateAll = computed(() => !this.canActivateAll() && childrenOf(this.dc()).some(isActive));
}
