import { inject } from '@angular/core';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { injectText } from '@common/i18n/text';
import { escapeMarkup } from '@common/utils/escape-markup';
import { Store } from '@ngxs/store';
import type { ShoppingListEntry } from './shopping-list.model';

/** Shows a text in which "{entryName}" stands for the entry. */
export function injectTellOfEntry() {
  const store = inject(Store);
  const text = injectText();
  return (key: string, entry?: ShoppingListEntry): void => {
    const message = text(key).replace('{entryName}', () => escapeMarkup(entry?.name ?? ''));
    store.dispatch(new DisplayToast({ message }));
  };
}
