import type { GenericProductListConfig } from './generic-product-list.model';

export class SetGenericProductListConfig {
  static readonly type = '[GenericProductList] set configuration data';
  constructor(readonly payload: GenericProductListConfig) {}
}
