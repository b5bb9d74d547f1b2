import type { Product } from '@app/product/product.model';

/* A `listId` is a category code, or what `newListId` has made of one. */

/** Page 0 starts the list afresh, without filters. A later page is appended. */
export class LoadCategoryProducts {
  static readonly type = '[ProductCategory] load products';
  constructor(
    readonly listId: string,
    readonly page = 0,
  ) {}
}

export class ResetCategoryProducts {
  static readonly type = '[ProductCategory] reset products and listtype';
  constructor(readonly listId: string) {}
}

/** Page 0 again, with the list's filter and sort. */
export class ReloadCategoryProducts {
  static readonly type = '[ProductCategory] reload Products';
  constructor(readonly listId: string) {}
}

export class LoadCategoryProductsWithDeeplink {
  static readonly type = '[ProductCategory] load products with deeplink query';
  constructor(
    readonly listId: string,
    readonly queryString = '',
    readonly sort = '',
    readonly page = '',
  ) {}
}

/** For every list of products, also the search results: the product as a counter has priced it anew. */
export class RenewListedProduct {
  static readonly type = '[ProductCategory] renew product';
  constructor(readonly product: Product) {}
}

/** Page 0 of the list that the filter's working copy was made for. */
export class ApplyCurrentFilter {
  static readonly type = '[ProductCategory] apply current filter';
}
