import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DcPictureComponent } from '@app/coupons/widgets/dc-picture.component';
import { ProductImagesPipe } from '@app/product/pictures/product-images.pipe';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { appDate } from '@common/utils/app-date';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward } from 'ionicons/icons';
import { injectStampPassPages } from '../../stamp-pass-pages';
import { isValidReward } from '../../stamp-pass-rules';
import type { DspReward } from '../../stamp-passes.model';

/** A reward that is not a coupon. One that is used or has expired leads nowhere. */
@Component({
  selector: 'app-dsp-reward-tile',
  template: `
    <article [class.greyed]="!isValid()" [attr.aria-label]="reward().title">
      <div class="head">
        <app-dc-picture
          [dc]="{ code: reward().code, iconType: 'none' }"
          [src]="reward().imageMain | productImages: 'small' : true"
          [isNew]="reward().isUnread"
        />
        <div>
          @if (isValid()) {
            <button type="button" class="title" (click)="pages.openReward(reward().code)">{{ reward().title }}</button>
          } @else {
            <p class="title">{{ reward().title }}</p>
          }
          @if (reward().description) {
            <p class="description">{{ reward().description }}</p>
          }
          @if (isValid() && receivedAt()) {
            <p class="note">
              {{ 'app.dsp.rewards.details.page.receiveDate' | translate }}: {{ receivedAt() }}
              {{ 'app.general.hours' | translate }}
            </p>
          }
        </div>
        @if (isValid()) {
          <ion-icon [icon]="chevronForward" aria-hidden="true" />
        }
      </div>
    </article>
  `,
  styleUrl: '../../widgets/reward-card.scss',
  imports: [DcPictureComponent, IonIcon, ProductImagesPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DspRewardTileComponent {
  readonly reward = input.required<DspReward>();

  protected readonly pages = injectStampPassPages();
  protected readonly chevronForward = chevronForward;
  protected readonly isValid = computed(() => isValidReward(this.reward()));
  protected readonly receivedAt = computed(() => {
    const moment = appDate(this.reward().receivedDate ?? '');
    return moment.isValid() ? moment.format('DD.MM.YYYY, H:mm') : undefined;
  });
}
