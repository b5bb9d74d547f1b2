import type { Routes } from '@angular/router';
import { ProductsByCategoryPage } from './products-by-category.page';

export default [{ path: '', component: ProductsByCategoryPage }] satisfies Routes;
