/** What a carousel shows and how it behaves. */
export interface ProductCarouselType {
  /** Names its entry in the cache, and the list in analytics. */
  id: string;
  /** A text key, or a text from the CMS. */
  title: string;
  /** Without one there is no header button. */
  buttonLabel?: string;
  /** The header button opens this category; without one, it opens `url` as a list. */
  productsCategoryId?: string;
  /** Under the REST base; it may carry a query. */
  url: string;
  /** The sort and the filter with which the header button opens the category. */
  queryParams?: { sort?: string; queryString?: string };
  loginRequired?: boolean;
  /** In milliseconds. */
  cacheDuration: number;
  /** With fewer, the carousel takes no room. */
  minNumProducts: number;
  /** One more than this is shown. */
  limit?: number;
  /** The products are recommendations. */
  rde?: boolean;
  newProductsFirst?: boolean;
  hideTrophyProducts?: boolean;
  trackingName?: string;
}

/** A carousel as the editors define it. */
export interface CmsProductSlider {
  /** Tells the server which products are meant. */
  param: string;
  title?: string;
  categoryCode?: string;
  quantity?: number | string;
  order?: string;
  filter?: string;
}
