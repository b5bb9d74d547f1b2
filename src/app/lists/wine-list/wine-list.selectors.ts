import { createSelector, StateToken } from '@ngxs/store';
import { itemOf, type Tasting, type WinelistItem } from './wine-list.model';

export interface WinelistStateModel {
  items: WinelistItem[];
  /** Tastings that the server did not take, or may not have taken, by product code. They wait in their form. */
  unsaved: Record<string, Tasting | undefined>;
}

export const WINE_LIST = new StateToken<WinelistStateModel>('wine_list');

export class WinelistSelectors {
  /** An empty item for a wine that is not on the list. */
  static getItem(productId: string) {
    return createSelector([WINE_LIST], ({ items }: WinelistStateModel) => itemOf(items, productId));
  }

  static getUnsavedTasting(productId: string) {
    return createSelector([WINE_LIST], ({ unsaved }: WinelistStateModel) => unsaved[productId]);
  }

  static productInMyCellar(productId: string) {
    return createSelector([WinelistSelectors.getItem(productId)], ({ inMyCellar }) => Boolean(inMyCellar));
  }
}
