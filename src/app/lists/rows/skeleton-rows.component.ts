import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';

/** Rows that are still loading: a picture beside two lines, or three lines. */
@Component({
  selector: 'app-skeleton-rows',
  template: `
    <span class="visually-hidden">{{ 'app.general.loading' | translate }}</span>
    @for (row of rows(); track row) {
      <div class="row" aria-hidden="true">
        @if (withPicture()) {
          <ion-skeleton-text class="picture" animated />
        }
        <div class="lines">
          <ion-skeleton-text animated style="width: 30%" />
          <ion-skeleton-text animated style="width: 80%" />
          @if (!withPicture()) {
            <ion-skeleton-text animated style="width: 20%" />
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .row {
      display: flex;
      align-items: center;
      gap: 14px;
      padding: var(--vemo-space-2) var(--vemo-gutter);
      border-bottom: 1px solid var(--vemo-line);
      background: var(--vemo-surface);
    }

    .picture {
      --border-radius: var(--vemo-radius-sm);
      width: 40px;
      height: 40px;
    }

    .lines {
      display: grid;
      flex: 1;
      gap: 6px;

      ion-skeleton-text {
        height: 15px;
      }

      &:only-child {
        padding-block: 6px;
      }
    }
  `,
  imports: [IonSkeletonText, TranslatePipe],
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkeletonRowsComponent {
  readonly count = input.required({ transform: numberAttribute });
  readonly withPicture = input(true);

  protected readonly rows = computed(() => Array.from({ length: this.count() }, (_, index) => index));
}
