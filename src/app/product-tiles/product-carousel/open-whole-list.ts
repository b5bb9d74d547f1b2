import { inject } from '@angular/core';
import { SetGenericProductListConfig } from '@app/catalogue/generic-list/generic-product-list.actions';
import type { GenericProductListSortConfig } from '@app/catalogue/generic-list/generic-product-list.model';
import { ProductCarouselTypes } from '@app/product/product-carousel/product-carousel-types';
import type { ProductCarouselType } from '@app/product/product-carousel/product-carousel.model';
import { ProductsSortOrder } from '@app/product/product.model';
import { injectOpenPage } from '@app/shared/open-page';
import { TrackNavigationEvent } from '@app/shell/analytics/analytics.actions';
import { NavigationArea } from '@app/shell/analytics/analytics.model';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { injectText } from '@common/i18n/text';
import { Store } from '@ngxs/store';

const TOP_PRODUCTS_SORTING: GenericProductListSortConfig = {
  sortOptions: [
    { name: 'app.general.sort.sortByMostPurchased', value: '' },
    { name: 'app.general.sort.sortByArticleName', value: ProductsSortOrder.NameDesc },
    { name: 'app.general.sort.sortByCategory', value: ProductsSortOrder.CatDesc },
  ],
  selectedOption: null,
  screenId: '/lists/topproducts/sort',
};

/** What a carousel's header button does: it opens the carousel's category, or else its own address as a list. */
export function injectOpenWholeList() {
  const store = inject(Store);
  const text = injectText();
  const { openInTab } = injectOpenPage();

  function openCategory(categoryId: string, { sort, queryString }: ProductCarouselType['queryParams'] = {}): void {
    const query = [sort && `sort=${sort}`, queryString && `query=${queryString}`].filter(Boolean).join('&');
    const path = `category/${encodeURIComponent(categoryId)}`;
    openInTab(query ? `${path}?${query}` : path, RouteType.ListPage);
  }

  function openGenericList({ id, url, title, rde }: ProductCarouselType): void {
    const uuid = crypto.randomUUID();
    const isTopProducts = id === ProductCarouselTypes.MyProducts.id;
    const source = isTopProducts ? { url: `${url}?rdeService=MY_ACCOUNT`, sortConfig: TOP_PRODUCTS_SORTING } : { url };
    store.dispatch(
      new SetGenericProductListConfig({ uuid, title: text(title), saveAsList: false, addToCart: false, ...source }),
    );
    openInTab(`generic_product_list/${uuid}`, RouteType.ListPage, { rde });
  }

  return (carousel: ProductCarouselType): void => {
    store.dispatch(TrackNavigationEvent.to(carousel.trackingName ?? '', NavigationArea.OnPageNavigation));
    if (carousel.productsCategoryId) openCategory(carousel.productsCategoryId, carousel.queryParams);
    else openGenericList(carousel);
  };
}
