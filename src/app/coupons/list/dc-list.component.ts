import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { firstRowsFirst } from '@app/shared/after-paint';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import type { Dc } from '../coupons.model';
import { DcTileComponent } from '../widgets/dc-tile.component';

/** As many as a phone shows. */
const FIRST_ROWS = 3;

/** Coupon tiles, however many. One that leaves the list folds away. */
@Component({
  selector: 'app-dc-list',
  template: `
    <div class="cards" appLongList="194">
      @for (dc of rows(); track dc.code) {
        <div #row="row" [appLongListRow]="$index" [animate.leave]="row.near() ? 'leaving' : ''">
          @if (row.near()) {
            <app-dc-tile
              [dcTile]="dc"
              [allowInlineDeactivation]="forFreeingPlaces()"
              [groupDcDetailActivationForbidden]="forFreeingPlaces()"
            />
          }
        </div>
      }
    </div>
  `,
  styles: `
    @use 'cards' as *;
    @include folding-rows;

    :host {
      display: block;
    }

    .cards {
      @include card-grid;
    }
  `,
  imports: [DcTileComponent, LongListDirective, LongListRowDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DcListComponent {
  readonly coupons = input.required<Dc[]>();
  /** The tiles offer to deactivate, and the pages behind them do not offer to activate. */
  readonly forFreeingPlaces = input(false, { transform: booleanAttribute });

  protected readonly rows = firstRowsFirst(this.coupons, FIRST_ROWS);
}
