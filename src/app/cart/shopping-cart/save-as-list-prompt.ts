import { inject } from '@angular/core';
import { injectOpenNewListPrompt } from '@app/lists/widgets/open-new-list-prompt';
import { Store } from '@ngxs/store';
import { CART_CONTEXT } from '../cart.model';
import { CartSelectors } from '../cart.selectors';

/** Offers to save the ticked products as a list or, outside the edit mode, all of them. */
export function injectSaveAsListPrompt() {
  const store = inject(Store);
  const openNewListPrompt = injectOpenNewListPrompt();
  return (): void => {
    const isEditing = store.selectSnapshot(CartSelectors.editCart);
    void openNewListPrompt({
      products: store.selectSnapshot(
        isEditing ? CartSelectors.selectedProductsInCart : CartSelectors.allProductsInCart,
      ),
      listName: 'app.cart.saveAsListListName',
      analyticsContext: CART_CONTEXT,
    });
  };
}
