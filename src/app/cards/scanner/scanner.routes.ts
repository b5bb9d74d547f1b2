import type { Routes } from '@angular/router';
import { ONLINE_ONLY } from '@app/core/http/offline.guard';
import { ScreenType } from '@app/shell/analytics/analytics.model';

export default [
  { path: '', redirectTo: 'products', pathMatch: 'full' },
  {
    path: 'products',
    loadComponent: () => import('./products-scanner.component').then((m) => m.ProductsScannerComponent),
    canActivate: ONLINE_ONLY.canActivate,
  },
  { path: 'cards', loadChildren: () => import('../adding/adding.routes'), data: { screenType: ScreenType.Cards } },
] satisfies Routes;
