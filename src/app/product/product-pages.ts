import { injectOpenPage } from '@app/shared/open-page';
import { RouteType } from '@app/shell/navigation/navigation.model';
import type { Product, ProductDetailPayload } from './product.model';

interface Origin {
  /** The category in whose list the product was tapped. */
  fromCategory?: string;
  isFromSearchLayout?: boolean;
}

/** The ways from a product on screen to the pages about it. */
export function injectProductPages() {
  const { open, openInTab } = injectOpenPage();
  return {
    openDetails(product: Product, { fromCategory, isFromSearchLayout }: Origin = {}): void {
      const productDetailPayload: ProductDetailPayload = { product, reloadFromApi: true };
      const origin = fromCategory ? `/from-category/${encodeURIComponent(fromCategory)}` : '';
      const url = `/product/details/${encodeURIComponent(product.code)}${origin}`;
      open({ url, routeType: RouteType.DetailPage, isFromSearchLayout }, { productDetailPayload });
    },

    /** A bundle opens its category under the products tab, and nothing when it names none. */
    openDetailsOrBundle(product: Product, origin: Origin = {}): void {
      if (!product.admBundle) return this.openDetails(product, origin);
      const category = product.admBundleCategoryCode;
      if (!category) return;
      const { isFromSearchLayout } = origin;
      open({ url: `/c/${encodeURIComponent(category)}`, routeType: RouteType.ListPage, isFromSearchLayout });
    },

    openConfigurator(productDetailPayload: ProductDetailPayload): void {
      const { code, shopInShopType } = productDetailPayload.product;
      const url = `/product/configurator/${encodeURIComponent(code)}/${shopInShopType}`;
      open({ url, routeType: RouteType.Page }, { productDetailPayload });
    },

    openSimilar({ code }: Product): void {
      open({ url: `/products/similar/${encodeURIComponent(code)}`, routeType: RouteType.ListPage });
    },

    /** The title takes the place of the category's name. */
    openBundle(categoryCode: string, admBundleTitle?: string): void {
      const data = admBundleTitle ? { admBundleTitle } : undefined;
      openInTab(`category/${encodeURIComponent(categoryCode)}`, RouteType.ListPage, data);
    },
  };
}
