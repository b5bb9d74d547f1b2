import { ENVIRONMENT } from '@app/core/environment/environment';
import { createPropertySelectors, createSelector, StateToken } from '@ngxs/store';
import { magazineQuery } from '../filter/facet-query.model';
import { FilterSelectors } from '../filter/filter.selectors';
import type { ProductCategoryEntry } from './product-category.model';

export interface ProductCategoryStateModel {
  /** By list id. */
  data: Record<string, ProductCategoryEntry | undefined>;
}

export const PRODUCT_CATEGORY = new StateToken<ProductCategoryStateModel>('product_category');

const { data } = createPropertySelectors<ProductCategoryStateModel>(PRODUCT_CATEGORY);

export class ProductCategorySelectors {
  static readonly productCategory = (listId: string) => createSelector([data], (lists) => lists[listId]);

  /** The address of the chosen store's offers magazine. One that was fetched for another store does not count. */
  static readonly productCategoryDownloadCms = createSelector(
    [data, FilterSelectors.locationActionsMagazin],
    (lists, location) => {
      const offers = lists[ENVIRONMENT.CATEGORIES.OFFERS];
      return offers?.queryString === magazineQuery(location?.vstId) ? offers.cmsDownload : undefined;
    },
  );
}
