import type { Routes } from '@angular/router';
import { GenericProductListPage } from './generic-product-list.page';

export default [{ path: '', component: GenericProductListPage }] satisfies Routes;
