import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for the days or the addresses while they load. */
@Component({
  selector: 'app-choices-skeleton',
  template: `
    <span class="visually-hidden">{{ 'app.general.loading' | translate }}</span>
    @for (card of cards; track card) {
      <div>
        <ion-skeleton-text class="title" [animated]="true" />
        @for (width of lines(); track $index) {
          <ion-skeleton-text [animated]="true" [style.width.%]="width" />
        }
      </div>
    }
  `,
  styles: `
    @use '../cart' as cart;

    :host {
      display: grid;
      gap: var(--vemo-space-3);
    }

    div {
      @include cart.box;
    }

    ion-skeleton-text {
      height: 16px;
      margin-top: var(--vemo-space-3);
    }

    .title {
      width: 200px;
      height: 30px;
      margin-top: 0;
    }
  `,
  host: { role: 'status' },
  imports: [IonSkeletonText, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesSkeletonComponent {
  /** The width of each line in a card, in per cent. */
  readonly lines = input.required<number[]>();

  protected readonly cards = [1, 2, 3, 4, 5, 6];
}
