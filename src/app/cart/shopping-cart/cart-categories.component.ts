import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { LongListDirective, LongListRowDirective } from '@app/shared/long-list/long-list.directives';
import { Store } from '@ngxs/store';
import { CartSortType } from '../cart.model';
import { CartSelectors } from '../cart.selectors';
import { ProductTileCartComponent } from '../entry/product-tile-cart.component';

/** The entries of the cart, grouped and ordered as the server sent them. */
@Component({
  selector: 'app-cart-categories',
  template: `
    <div appLongList="100">
      @for (group of groups(); track group.category.code) {
        <section>
          @if (group.heading; as heading) {
            <h2>{{ heading }}</h2>
          }
          @if (group.category.promotionGroup?.text; as promotion) {
            <p>{{ promotion }}</p>
          }
          <div class="sheet" role="list">
            @for (entry of group.category.entries; track entry.uid) {
              <div #row="row" role="listitem" [appLongListRow]="group.rowsAbove + $index">
                @if (row.near()) {
                  <app-product-tile-cart
                    [entry]="entry"
                    [entryIndex]="$index"
                    [entryCategory]="group.category"
                    [entryCategoryIndex]="group.indexInCart"
                    [isEditingList]="editCart()"
                  />
                }
              </div>
            }
          </div>
        </section>
      }
    </div>
  `,
  styles: `
    @use 'mixins' as *;
    @use '../cart' as cart;

    section + section {
      margin-top: var(--vemo-space-4);
    }

    h2,
    p {
      margin: 0 max(var(--pane-inset), var(--vemo-space-1)) var(--vemo-space-2);
    }

    h2 {
      font: var(--vemo-text-row);
      font-weight: 750;
      overflow-wrap: anywhere;
    }

    p {
      @include cart.promotion-tag;
    }

    .sheet {
      @include cart.sheet;
    }
  `,
  imports: [LongListDirective, LongListRowDirective, ProductTileCartComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartCategoriesComponent {
  private readonly store = inject(Store);
  private readonly cart = this.store.selectSignal(CartSelectors.cart);
  private readonly sort = this.store.selectSignal(CartSelectors.sort);
  private readonly categories = this.store.selectSignal(CartSelectors.categoriesWithoutDisplayInGiftSectionProducts);

  protected readonly editCart = this.store.selectSignal(CartSelectors.editCart);

  protected readonly groups = computed(() => {
    const listed = this.categories() ?? [];
    return listed.map((category, position) => {
      const isNamed =
        this.sort() === CartSortType.Category && category.code !== ENVIRONMENT.CATEGORIES.SORT_RECENTLY_ADDED;
      return {
        category,
        heading: isNamed ? category.name : undefined,
        indexInCart: this.cart()?.categories.indexOf(category) ?? position,
        rowsAbove: listed.slice(0, position).reduce((rows, { entries }) => rows + entries.length, 0),
      };
    });
  });
}
