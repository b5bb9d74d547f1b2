import type { Routes } from '@angular/router';
import { CategoriesNavigationPage } from './categories-navigation.page';

export default [{ path: '', component: CategoriesNavigationPage }] satisfies Routes;
