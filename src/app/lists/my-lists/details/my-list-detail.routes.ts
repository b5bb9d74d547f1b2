import type { Routes } from '@angular/router';
import { MyListDetailPage } from './my-list-detail.page';

export default [{ path: '', component: MyListDetailPage }] satisfies Routes;
