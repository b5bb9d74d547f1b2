import type { Routes } from '@angular/router';
import { SimilarProductsComponent } from './similar-products.component';

export default [{ path: '', component: SimilarProductsComponent }] satisfies Routes;
