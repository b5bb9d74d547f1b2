import type { Routes } from '@angular/router';
import { OffersPage } from './offers.page';

export default [{ path: '', component: OffersPage }] satisfies Routes;
