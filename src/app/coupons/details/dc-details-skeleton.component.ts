import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for a picture with a title and a button: the top of the page of a coupon, a stamp pass or a reward. */
@Component({
  selector: 'app-dc-details-skeleton',
  template: `
    <div class="skeleton" role="status" [attr.aria-label]="'app.general.loading' | translate">
      <ion-skeleton-text animated class="picture" />
      <div>
        <ion-skeleton-text animated style="width: 45%; height: 30px" />
        <ion-skeleton-text animated style="width: 85%" />
        <ion-skeleton-text animated style="width: 55%" />
        <ion-skeleton-text animated style="width: 40%" />
        <ion-skeleton-text animated class="button" />
      </div>
    </div>
  `,
  styles: `
    @use 'mixins' as *;

    .skeleton {
      display: grid;
      align-items: center;
      gap: var(--vemo-space-5) var(--vemo-space-7);
      padding: var(--vemo-gutter);
      background: var(--vemo-surface);

      ion-skeleton-text {
        height: 16px;
        margin-bottom: 10px;
      }

      .picture {
        --border-radius: var(--vemo-radius-xl);
        height: auto;
        margin: 0;
        aspect-ratio: 16 / 9;
      }

      .button {
        --border-radius: var(--vemo-radius-md);
        height: 50px;
        margin: var(--vemo-space-4) 0 0;
      }

      @include tablet {
        @include card;
        grid-template-columns: repeat(2, minmax(0, 1fr));
        margin: var(--vemo-space-2) var(--vemo-gutter);
      }
    }
  `,
  imports: [IonSkeletonText, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcDetailsSkeletonComponent {}
