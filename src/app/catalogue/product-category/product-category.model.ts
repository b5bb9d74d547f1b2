import type { Product } from '../../product/product.model';
import type { ProductListResponse } from '../filter/filter.model';

export interface ProductCategoryEntry extends Pick<
  ProductListResponse,
  'listType' | 'categoryName' | 'categoryNote' | 'cmsDownload' | 'categories'
> {
  /** All pages so far. */
  products: Product[];
  /** How the switch "available online" stood for the first page. Further pages have to match it. */
  availableOnline: boolean;
  /** The query of the link by which the list was loaded. */
  queryString?: string;
}

let listsOpened = 0;

/**
 * One category can be open in several tabs, each with its own filter and pages, so every list on screen has an id of
 * its own. A bare category code is a list id too: the offers magazine uses that of the offers.
 */
export const newListId = (categoryId: string) => `${categoryId}#${++listsOpened}`;

export const categoryOfList = (listId: string) => listId.replace(/#\d+$/, '');
