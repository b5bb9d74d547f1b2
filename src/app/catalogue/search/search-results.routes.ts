import type { Routes } from '@angular/router';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { SearchResultsPage } from './search-results.page';

export default [
  { path: '', component: SearchResultsPage },
  { path: 's/:searchString', component: SearchResultsPage, data: { screenType: ScreenType.Search } },
] satisfies Routes;
