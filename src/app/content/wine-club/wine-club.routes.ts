/*
 * Shows the wine club page at the path under which these routes are mounted.
 */
import type { Routes } from '@angular/router';
import { ClubComponent } from './club.component';

export default [{ path: '', component: ClubComponent }] satisfies Routes;
