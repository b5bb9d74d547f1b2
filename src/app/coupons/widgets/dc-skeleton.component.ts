import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for a list of coupon tiles. Plain boxes, because fifty of Ionic's would delay the list that they announce. */
@Component({
  selector: 'app-dc-skeleton',
  template: `
    <div class="cards" role="status" [attr.aria-label]="'app.general.loading' | translate">
      @for (row of rows; track row) {
        <div>
          <div class="card">
            <span class="picture"></span>
            <div class="lines">
              <span style="width: 50%; height: 30px"></span>
              <span style="width: 85%"></span>
              <span style="width: 60%"></span>
              <span class="button"></span>
            </div>
          </div>
        </div>
      }
    </div>
  `,
  styles: `
    @use 'mixins' as *;
    @use 'coupon' as *;
    @use '../list/cards' as *;

    :host {
      display: block;
      padding-top: var(--vemo-space-3);

      @media (prefers-reduced-motion: no-preference) {
        animation: pulse 900ms ease-in-out infinite alternate;
      }
    }

    .cards {
      @include card-grid;
    }

    .card {
      @include card;
      @include face;
    }

    .lines {
      display: grid;
      gap: var(--vemo-space-3);
    }

    span {
      height: 15px;
      border-radius: var(--vemo-radius-xs);
      background: var(--vemo-sunken);
    }

    .picture {
      height: auto;
      aspect-ratio: 1;
      border-radius: var(--vemo-radius-md);
    }

    .button {
      width: 104px;
      height: 40px;
      margin: 20px 0 0 auto;
      border-radius: var(--vemo-radius-full);
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcSkeletonComponent {
  protected readonly rows = [...Array(10).keys()];
}
