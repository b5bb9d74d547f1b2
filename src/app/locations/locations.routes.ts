/*
 * Routes of the store pages, whose code is loaded on navigation. What a search or results page is
 * used for travels in the URL as `dataToDisplay`; without it the plain store finder opens.
 */
import type { Routes } from '@angular/router';
import { ONLINE_ONLY } from '@app/core/http/offline.guard';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { LocationsDataToDisplay } from './locations.model';

/**
 * The full match matters: as a prefix, the empty path would match every URL, and `search` would
 * also catch `search/pickup`.
 */
const toStoreFinder = { redirectTo: `search/${LocationsDataToDisplay.StoresList}`, pathMatch: 'full' } as const;

export default [
  { path: '', ...toStoreFinder },
  { path: 'search', ...toStoreFinder },
  {
    path: 'search/:dataToDisplay',
    loadComponent: () => import('./search/locations-search.page').then((m) => m.LocationsSearchPage),
  },
  {
    path: 'results/:dataToDisplay',
    loadComponent: () => import('./results/locations-results.page').then((m) => m.LocationsResultsPage),
    data: { screenType: ScreenType.Search },
    ...ONLINE_ONLY,
  },
  {
    path: 'details/:id',
    loadComponent: () => import('./details/locations-details.page').then((m) => m.LocationsDetailsPage),
    ...ONLINE_ONLY,
  },
  {
    path: 'list-products-availability',
    loadComponent: () =>
      import('./availability/locations-products-availability.page').then((m) => m.LocationsProductsAvailabilityPage),
  },
] satisfies Routes;
