import type { Routes } from '@angular/router';
import { RecipeComponent } from './recipe.component';

export default [
  { path: ':id', component: RecipeComponent },
  { path: '', component: RecipeComponent },
] satisfies Routes;
