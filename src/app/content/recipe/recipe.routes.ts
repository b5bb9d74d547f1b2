import type { Routes } from '@angular/router';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { RecipeComponent } from './recipe.component';

export default [
  { path: ':id', component: RecipeComponent, data: { screenType: ScreenType.Content } },
  { path: '', component: RecipeComponent },
] satisfies Routes;
