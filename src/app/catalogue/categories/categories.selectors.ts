import { createPropertySelectors, createSelector, StateToken } from '@ngxs/store';
import type { CategoryNode } from './categories.model';
import { childrenOf, nodesAlong } from './category-tree.model';

export interface CategoriesStateModel {
  availableOnline: boolean;
  /** The root, with every level loaded so far. Null until the products tab is first visited. */
  categoriesTree: CategoryNode | null;
  /** The index path of the deepest open category. It begins with that of the top category. */
  categoriesIndex: number[];
}

export const CATEGORIES = new StateToken<CategoriesStateModel>('categories');

const { categoriesTree, categoriesIndex } = createPropertySelectors<CategoriesStateModel>(CATEGORIES);
const openNodes = createSelector([categoriesTree, categoriesIndex], nodesAlong);

export class CategoriesSelectors {
  static readonly topCategories = createSelector([categoriesTree], childrenOf);
  static readonly activeTopCategory = createSelector([openNodes], (nodes) => nodes.at(0));

  /** From the top category down to the deepest open one; empty while only the top category is open. */
  static readonly selectedCategories = createSelector([openNodes], (nodes) => (nodes.length > 1 ? nodes : []));
}
