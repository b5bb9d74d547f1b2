import type { Routes } from '@angular/router';
import { ScreenType } from '@app/shell/analytics/analytics.model';

const data = { screenType: ScreenType.DigitaleSammelpaesse };

export default [
  { path: '', loadComponent: () => import('./pages/overview/dsp.page').then((m) => m.DspPage), data },
  {
    path: 'details/:dspCode',
    loadComponent: () => import('./pages/details/dsp-details.page').then((m) => m.DspDetailsPage),
    data,
  },
  {
    path: 'reward-details/:rwdCode',
    loadComponent: () => import('./pages/reward-details/reward-details.page').then((m) => m.RewardDetailsPage),
    data,
  },
] satisfies Routes;
