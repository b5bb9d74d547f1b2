import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngxs/store';
import { ShoppingListSelectors } from '../shopping-list.selectors';

/** The entry that the page's address names, as the store holds it; nothing once it has left the list. */
export function injectEntryOfRoute() {
  const entryId = inject(ActivatedRoute).snapshot.paramMap.get('entryId') ?? '';
  return inject(Store).selectSignal(ShoppingListSelectors.getEntry(entryId));
}
