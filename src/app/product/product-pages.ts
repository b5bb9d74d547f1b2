import { inject } from '@angular/core';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType, Tab } from '@app/shell/navigation/navigation.model';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { Store } from '@ngxs/store';
import type { Product, ProductDetailPayload } from './product.model';

interface Origin {
  /** The category in whose list the product was tapped. */
  fromCategory?: string;
  isFromSearchLayout?: boolean;
}

/** The ways from a product on screen to the pages about it. */
export function injectProductPages() {
  const store = inject(Store);

  function open(url: string, routeType: RouteType, data?: object, isFromSearchLayout?: boolean): void {
    const options = { animationDirection: 'forward' as const, ...(data && { state: { data } }) };
    store.dispatch(new NavigateToPage({ route: { url, routeType, isFromSearchLayout }, options }));
  }

  /** For the pages that exist under every tab. */
  function openInTab(path: string, routeType: RouteType, data?: object): void {
    const tab = store.selectSnapshot(NavigationSelectors.activeTab) || Tab.Home;
    open(`/tabs/${tab}/${path}`, routeType, data);
  }

  return {
    openInTab,

    openDetails(product: Product, { fromCategory, isFromSearchLayout }: Origin = {}): void {
      const productDetailPayload: ProductDetailPayload = { product, reloadFromApi: true };
      const origin = fromCategory ? `/from-category/${encodeURIComponent(fromCategory)}` : '';
      const url = `/product/details/${encodeURIComponent(product.code)}${origin}`;
      open(url, RouteType.DetailPage, { productDetailPayload }, isFromSearchLayout);
    },

    /** A bundle opens its category under the products tab, and nothing when it names none. */
    openDetailsOrBundle(product: Product, origin: Origin = {}): void {
      if (!product.admBundle) return this.openDetails(product, origin);
      const category = product.admBundleCategoryCode;
      if (category)
        open(`/c/${encodeURIComponent(category)}`, RouteType.ListPage, undefined, origin.isFromSearchLayout);
    },

    openConfigurator(productDetailPayload: ProductDetailPayload): void {
      const { code, shopInShopType } = productDetailPayload.product;
      const url = `/product/configurator/${encodeURIComponent(code)}/${shopInShopType}`;
      open(url, RouteType.Page, { productDetailPayload });
    },

    openSimilar({ code }: Product): void {
      open(`/products/similar/${encodeURIComponent(code)}`, RouteType.ListPage);
    },

    /** The title takes the place of the category's name. */
    openBundle(categoryCode: string, admBundleTitle?: string): void {
      const data = admBundleTitle ? { admBundleTitle } : undefined;
      openInTab(`category/${encodeURIComponent(categoryCode)}`, RouteType.ListPage, data);
    },
  };
}
