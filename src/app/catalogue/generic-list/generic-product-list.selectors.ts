import { createSelector, StateToken } from '@ngxs/store';
import type { GenericProductListConfig } from './generic-product-list.model';

export interface GenericProductListStateModel {
  data: GenericProductListConfig[];
}

export const GENERIC_PRODUCT_LIST = new StateToken<GenericProductListStateModel>('genericProductList');

export class GenericProductListSelectors {
  static readonly config = (uuid: string) =>
    createSelector([GENERIC_PRODUCT_LIST], ({ data }) => data.find((config) => config.uuid === uuid));
}
