import type { Routes } from '@angular/router';
import { SearchResultsPage } from './search-results.page';

export default [
  { path: '', component: SearchResultsPage },
  { path: 's/:searchString', component: SearchResultsPage },
] satisfies Routes;
