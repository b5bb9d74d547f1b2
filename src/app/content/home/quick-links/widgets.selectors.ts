import { createPropertySelectors, createSelector, StateToken } from '@ngxs/store';
import { isOnHomePage, type WidgetItem } from './widgets.model';

export interface WidgetsStateModel {
  /** Null only when the stored list could not be read. */
  items: WidgetItem[] | null;
}

export const WIDGET = new StateToken<WidgetsStateModel>('widget');

const { items } = createPropertySelectors<WidgetsStateModel>(WIDGET);

export class WidgetsSelectors {
  static readonly widgets = items;
  static readonly onHomePage = createSelector([items], (widgets) => widgets?.filter(isOnHomePage) ?? []);
}
