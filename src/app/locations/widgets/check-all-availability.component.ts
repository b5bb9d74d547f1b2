import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { entriesOf } from '@app/lists/lists.model';
import type { MyList } from '@app/lists/my-lists/my-lists.model';
import type { ShoppingListEntry } from '@app/lists/shopping-list/shopping-list.model';
import { ShoppingListSelectors } from '@app/lists/shopping-list/shopping-list.selectors';
import { injectText } from '@common/i18n/text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { debounceTime } from 'rxjs';
import { STATUS } from '../availability/overviews';
import { type AvailabilityListEntry, type AvailabilityListType, LocationsDataToDisplay } from '../locations.model';
import { StorePagesService } from '../store-pages.service';
import { AvailabilityIconComponent } from './availability-icon.component';

const SETTLE_MS = 100;

/** The row under a list that asks the stores for its open entries. */
@Component({
  selector: 'check-all-availability',
  template: `
    @if (canCheckAvailability()) {
      <button type="button" (click)="checkAllAvailability()">
        <app-availability-icon color="primary" [icon]="icon" />
        <span>{{ 'app.general.checkAvailabilityInFilale' | translate }}</span>
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
    }

    button {
      @include row-button;
      padding-inline: var(--vemo-gutter);
      color: var(--vemo-orange-ink);
      font-weight: 700;

      &:focus-visible {
        @include focus-ring(-2px);
      }
    }
  `,
  imports: [AvailabilityIconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckAllAvailabilityComponent {
  private readonly store = inject(Store);
  private readonly pages = inject(StorePagesService);
  private readonly text = injectText();

  readonly list = input<MyList>();
  readonly type = input<AvailabilityListType>();

  protected readonly icon = STATUS.available.iconHome;

  /** Starts with the entries as they are, so that the row does not push the page down a moment after it is drawn. */
  private readonly settledEntries = toSignal(
    this.store.select(ShoppingListSelectors.entries).pipe(debounceTime(SETTLE_MS)),
    { initialValue: this.store.selectSnapshot(ShoppingListSelectors.entries) },
  );
  private readonly deletedEntry = this.store.selectSignal(ShoppingListSelectors.deletedEntry);

  protected readonly canCheckAvailability = computed(() =>
    this.type() === 'ShoppingList'
      ? this.openOf(this.settledEntries()).length > 0
      : entriesOf(this.list() ?? {}).some(({ product }) => product),
  );

  protected checkAllAvailability(): void {
    const listId = this.list()?.id ?? this.store.selectSnapshot(ShoppingListSelectors.id);
    this.pages.openSearch(LocationsDataToDisplay.ProductsListAvailability, { listId, listEntries: this.entriesList() });
  }

  private entriesList(): AvailabilityListEntry[] {
    if (this.type() !== 'ShoppingList') return entriesOf(this.list() ?? {}).filter(({ isDeleted }) => !isDeleted);
    const open = this.openOf(this.store.selectSnapshot(ShoppingListSelectors.entries));
    return open.map((entry) => ({ ...entry, freeUnit: entry.unit && this.text(`app.general.unit.${entry.unit}`) }));
  }

  private openOf(entries: ShoppingListEntry[]): ShoppingListEntry[] {
    return entries.filter(({ checked, uuid }) => !checked && uuid !== this.deletedEntry()?.uuid);
  }
}
