import { ENVIRONMENT } from '@app/core/environment/environment';
import type { CmsProductSlider, ProductCarouselType } from './product-carousel.model';

const { OFFERS, GRATIS_PROMO, NEW_PRODUCTS } = ENVIRONMENT.CATEGORIES;
const cacheDuration = 15 * 60_000;

export const ProductCarouselTypes = {
  Zadevidozereda: {
    id: 'actions-magazin',
    title: 'app.offers.highlightsOfTheWeek',
    buttonLabel: 'app.offers.all',
    productsCategoryId: OFFERS,
    url: '/products/listing/weekly-offers',
    queryParams: { sort: 'highlightsKW', queryString: 'specialOfferWeekFacet:true' },
    cacheDuration,
    minNumProducts: 3,
    trackingName: 'Highlights der Woche',
  },
  SpecialOffers: {
    id: 'specialoffers',
    title: 'app.recommendedpromo.categoryName',
    url: '/products/listing/specialoffers',
    loginRequired: true,
    rde: true,
    cacheDuration,
    minNumProducts: 1,
    trackingName: 'Empfohlene Aktionen',
  },
  Coupons: {
    id: 'coupons',
    title: 'app.myonlinepromo.categoryName',
    buttonLabel: 'app.general.displayAll',
    url: '/products/listing/coupons',
    loginRequired: true,
    rde: true,
    cacheDuration,
    minNumProducts: 1,
    trackingName: 'Meine Online Rabatte',
  },
  MyProducts: {
    id: 'myProducts',
    title: 'app.tophundredpromo.categoryName',
    buttonLabel: 'app.general.displayAll',
    url: '/products/listing/myproducts',
    loginRequired: true,
    rde: true,
    cacheDuration,
    minNumProducts: 3,
    trackingName: 'Meine Top Produkte',
  },
  GratisPromo: {
    id: 'gratisPromo',
    title: 'app.gratispromo.categoryName',
    buttonLabel: 'app.general.displayAll',
    productsCategoryId: GRATIS_PROMO,
    url: `/products/category/${GRATIS_PROMO}`,
    limit: 8,
    cacheDuration,
    minNumProducts: 1,
    trackingName: 'Online Gratis Produkte',
  },
  NewProducts: {
    id: 'newProducts',
    title: 'app.newproducts.categoryName',
    buttonLabel: 'app.general.displayAll',
    productsCategoryId: NEW_PRODUCTS,
    url: `/products/category/${NEW_PRODUCTS}?sort=novelty`,
    queryParams: { sort: 'novelty' },
    newProductsFirst: true,
    hideTrophyProducts: true,
    cacheDuration,
    minNumProducts: 3,
    trackingName: 'Neue Produkte',
  },
  AdmBundlePromotions: {
    id: 'admBundlePromo',
    title: 'app.admpromotion.bundle.title',
    url: '/products/listing/adm-bundle',
    cacheDuration,
    minNumProducts: 1,
    trackingName: 'Empfohlene Aktionen',
  },
} as const satisfies Record<string, ProductCarouselType>;

/** @param encodedParam The slider's `param` as it goes into the address. */
export function carouselOfSlider(slider: CmsProductSlider, encodedParam: string): ProductCarouselType {
  const { param, title = '', categoryCode, quantity, order, filter } = slider;
  const query = Object.entries({ quantity, sort: order, filter })
    .filter(([, value]) => value)
    .map(([name, value]) => `&${name}=${value}`);
  return {
    id: categoryCode || param,
    title,
    buttonLabel: categoryCode ? 'app.general.displayAll' : '',
    productsCategoryId: categoryCode,
    url: `/products/products-by-aem-param?param=${encodedParam}${query.join('')}`,
    cacheDuration,
    minNumProducts: 1,
  };
}
