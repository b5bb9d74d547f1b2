/*
 * Maps the addresses below the product area to their pages. The main page is imported directly,
 * while the review list, the offline page and the configurator are loaded on demand.
 */
import type { Routes } from '@angular/router';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { ProductDetailsComponent } from './page/product-details.component';

/**
 * Shared by the three routes that count as the detail screen; a change here reaches all of them.
 */
const data = { screenType: ScreenType.Detail, preload: true };

export default [
  { path: 'details/:code', component: ProductDetailsComponent, data },
  { path: 'details/:code/from-category/:categoryId', component: ProductDetailsComponent, data },
  {
    path: 'details/:code/review-list/:stars',
    // Reached although 'details/:code' comes first: that route has no children, so Angular passes
    // on longer addresses.
    loadComponent: () => import('./reviews/review-list.page').then((file) => file.ReviewListPage),
    data,
  },
  {
    path: 'details-offline/:code',
    loadComponent: () =>
      import('./offline/product-details-offline.component').then((file) => file.ProductDetailsOfflineComponent),
    data: { screenType: ScreenType.Content },
  },
  {
    path: 'configurator/:code/:type',
    loadComponent: () =>
      import('./configurator/product-configurator.page').then((file) => file.ProductConfiguratorPage),
    data: { screenType: ScreenType.Content },
  },
] satisfies Routes;
