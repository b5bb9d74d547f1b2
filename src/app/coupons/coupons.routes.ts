import type { Routes } from '@angular/router';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { DcPage } from './overview/dc.page';

const screenType = ScreenType.DigitaleBons;

export default [
  { path: '', component: DcPage, data: { screenType } },
  {
    path: 'details/:dcCode',
    loadComponent: () => import('./details/dc-details.page').then((m) => m.DcDetailsPage),
    data: { screenType, resetStack: false },
  },
  {
    path: 'active-list',
    loadComponent: () => import('./active-list/dc-active-list.page').then((m) => m.DcActiveListPage),
    data: { screenType, resetStack: false },
  },
] satisfies Routes;
