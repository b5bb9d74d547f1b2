import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DeleteProductByEdit, SelectAllEntries, UnselectAllEntries } from '../cart.actions';
import { CartSelectors } from '../cart.selectors';
import { injectSaveAsListPrompt } from './save-as-list-prompt';

/** What can be done with the ticked entries. */
@Component({
  selector: 'app-footer-cart-by-edit',
  template: `
    <button type="button" class="all" (click)="toggleAllEntries()">
      {{ (allEntriesSelected() ? 'app.cart.unselectAll' : 'app.cart.shoppingCart.selectAll.message') | translate }}
    </button>
    <button type="button" [disabled]="!nbrOfSelectedEntries()" (click)="createNewList()">
      {{ 'app.general.save' | translate }}
    </button>
    <button type="button" [disabled]="!nbrOfSelectedEntries()" (click)="deleteListOfItems()">
      {{ 'app.general.delete' | translate }}
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--vemo-space-5);
    }

    button {
      @include text-button;
    }

    .all {
      margin-inline-end: auto;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterCartByEditComponent {
  private readonly store = inject(Store);

  protected readonly createNewList = injectSaveAsListPrompt();
  protected readonly allEntriesSelected = this.store.selectSignal(CartSelectors.allEntriesSelected);
  protected readonly nbrOfSelectedEntries = this.store.selectSignal(CartSelectors.nbrOfSelectedEntries);

  protected toggleAllEntries(): void {
    this.store.dispatch(this.allEntriesSelected() ? new UnselectAllEntries() : new SelectAllEntries());
  }

  protected deleteListOfItems(): void {
    const products = this.store.selectSnapshot(CartSelectors.selectedProductsInCart).map(({ code }) => code);
    this.store.dispatch(new DeleteProductByEdit({ products }));
  }
}
