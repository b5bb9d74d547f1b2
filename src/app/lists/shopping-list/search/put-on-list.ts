import { inject } from '@angular/core';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { ProductListContextType } from '@app/product/product-list-context.model';
import { injectText } from '@common/i18n/text';
import { escapeMarkup } from '@common/utils/escape-markup';
import { Store } from '@ngxs/store';
import { AddEntry, UpdateEntries } from '../shopping-list.actions';
import type { ShoppingListEntry } from '../shopping-list.model';
import { ShoppingListSelectors } from '../shopping-list.selectors';

/** Adds the entry. One that is on the list already is opened again if it was ticked off, and else counted up. */
export function injectPutOnList() {
  const store = inject(Store);
  const text = injectText();

  function dispatchAndTell(edit: object, message?: string): void {
    store.dispatch(edit).subscribe({
      complete() {
        if (message) store.dispatch(new DisplayToast({ message, type: UiHintCssClass.Success }));
      },
      error: () => store.dispatch(new DisplayToast({ message: 'app.shoppinglist.productadded.error' })),
    });
  }

  function openOrCountUp(held: ShoppingListEntry, entry: ShoppingListEntry): void {
    const changed = held.checked ? { ...held, checked: false } : { ...held, quantity: held.quantity + 1 };
    const words = { productName: escapeMarkup(held.name), productQuantity: changed.quantity };
    // The state refuses an entry that is being sent, and says so itself.
    const isRefused = store.selectSnapshot(ShoppingListSelectors.isEntrySyncing(held));
    const message = isRefused ? undefined : text(successKey(held, entry), words);
    dispatchAndTell(new UpdateEntries([changed], entry.context), message);
  }

  return (entry: ShoppingListEntry): void => {
    const held = store.selectSnapshot(ShoppingListSelectors.findEntry(entry.product?.code, entry.name));
    if (held) openOrCountUp(held, entry);
    else dispatchAndTell(new AddEntry(entry), 'app.shoppinglist.productadded.success');
  };
}

function successKey(held: ShoppingListEntry, { context }: ShoppingListEntry): string {
  if (held.checked) return 'app.lists.shoppinglist.addCheckedProduct.successText';
  return context?.type === ProductListContextType.ProductListUserShoppingListBarcodeScan
    ? 'app.lists.shoppinglist.updateScannedProduct.successText'
    : 'app.lists.shoppinglist.addProductXTimes.successText';
}
