import type { Routes } from '@angular/router';
import { comingSoon } from '@app/shared/coming-soon/coming-soon.routes';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { MenuComponent } from './menu.component';

export default [
  { path: '', component: MenuComponent, data: { screenType: ScreenType.Account } },
  ...comingSoon('app.more', ['tessalo'])(),
] satisfies Routes;
