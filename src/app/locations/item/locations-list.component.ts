/*
 * Lays out stores as rows of a long list and passes the task and stock inputs on to them. A row's
 * content exists only while its directive reports it as near, so a long list does not build all
 * its items at once. The host owns the choice: it supplies `isChecked`, and hears through `chosen`
 * which store was meant.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { TranslatePipe } from '@ngx-translate/core';
import { isChoosing, type StoreLocation } from '../locations.model';
import { LocationsItemComponent } from './locations-item.component';
import { StoreStock } from './store-stock.directive';

/** Stores as rows. What the host puts inside stands above them, in the same group of radios. */
@Component({
  selector: 'app-locations-list',
  template: `
    <div
      appLongList="111"
      [attr.role]="isChoosing() ? 'radiogroup' : 'group'"
      [attr.aria-label]="'app.filials.titleSmall' | translate"
    >
      <ng-content />
      @for (location of locations(); track location.vstId) {
        <div #row="row" [appLongListRow]="$index">
          @if (row.near()) {
            <app-locations-item
              [location]="location"
              [dataToDisplay]="dataToDisplay()"
              [product]="product()"
              [productListId]="productListId()"
              [entries]="entries()"
              [showDistance]="showDistance()"
              [checked]="isChecked()(location)"
              (chosen)="chosen.emit(location)"
            />
          }
        </div>
      }
    </div>
  `,
  styles: `
    @use '../locations' as *;

    :host {
      display: block;

      @include band;
    }

    // Hides the hairline under the last row.
    [appLongList] {
      margin-bottom: -1px;
    }
  `,
  imports: [LocationsItemComponent, LongListDirective, LongListRowDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsListComponent extends StoreStock {
  /**
   * Rows are tracked by `vstId`, so an id should occur once. Stores that stay in a new list then
   * keep their rows.
   */
  readonly locations = input.required<StoreLocation[]>();
  readonly showDistance = input(false);
  /**
   * Called from the template for each row that is near, so it should be quick. For the marks to
   * change, it must read signals or be replaced by a new function.
   */
  readonly isChecked = input.required<(location: StoreLocation) => boolean>();
  readonly chosen = output<StoreLocation>();

  protected readonly isChoosing = computed(() => isChoosing(this.dataToDisplay()));
}
