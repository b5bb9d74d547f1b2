import type { Routes } from '@angular/router';

export default [
  {
    path: 'game-detail/:code',
    loadComponent: () => import('./detail/game-detail.page').then((m) => m.GameDetailPage),
  },
  {
    path: 'game-reward-list',
    loadComponent: () => import('./rewards/game-reward-list.page').then((m) => m.GameRewardListPage),
  },
  {
    path: 'game-text-reward/:code',
    loadComponent: () => import('./rewards/game-text-reward.page').then((m) => m.GameTextRewardPage),
  },
] satisfies Routes;
