import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';

/** A heading over rows of a picture and three lines, which is the shape of orders and of their products alike. */
@Component({
  selector: 'app-orders-skeleton',
  template: `
    <span class="visually-hidden">{{ 'app.general.loading' | translate }}</span>
    <ion-skeleton-text class="heading" animated />
    <div class="band">
      @for (row of rows(); track row) {
        <div class="row">
          <ion-skeleton-text class="picture" animated />
          <div class="lines">
            <ion-skeleton-text animated style="width: 65%" />
            <ion-skeleton-text animated style="width: 30%" />
            <ion-skeleton-text animated style="width: 45%" />
          </div>
        </div>
      }
    </div>
  `,
  styles: `
    @use './orders' as *;

    :host {
      display: flow-root;
    }

    .band {
      @include band;
    }

    .heading {
      width: 40%;
      height: 18px;
      margin: var(--vemo-space-5) var(--vemo-gutter) var(--vemo-space-3);
    }

    .row {
      display: flex;
      gap: 14px;
      padding: 14px var(--vemo-gutter);
      border-bottom: 1px solid var(--vemo-line);
      background: var(--vemo-surface);
    }

    .picture {
      --border-radius: var(--vemo-radius-sm);
      width: 44px;
      height: 44px;
    }

    .lines {
      display: grid;
      flex: 1;
      grid-auto-rows: 14px;
      gap: var(--vemo-space-2);
    }
  `,
  imports: [IonSkeletonText, TranslatePipe],
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrdersSkeletonComponent {
  readonly count = input.required({ transform: numberAttribute });

  protected readonly rows = computed(() => Array.from({ length: this.count() }, (_, index) => index));
}
