import { type ActivatedRouteSnapshot, PRIMARY_OUTLET } from '@angular/router';
import { SIGNED_IN_ONLY } from '@app/auth/login.guard';
import type { RouteData } from './navigation.model';

/**
 * The data of the page on the screen: its route's own, and what reaches it through empty paths. The router hands
 * data further down, through every route without a component, and `resetStack` would then wipe stacks.
 */
export function shownRouteData(route: ActivatedRouteSnapshot, inherited: RouteData = {}): RouteData | null {
  const { path, data } = route.routeConfig ?? {};
  const reached: RouteData = { ...(path ? {} : inherited), ...data };
  if (route.firstChild) return shownRouteData(route.firstChild, reached);
  return route.outlet === PRIMARY_OUTLET ? reached : null;
}

/** Whether the page on the screen, or a route that leads to it, is only for those who are signed in. */
export const needsAccount = (route: ActivatedRouteSnapshot | null): boolean =>
  route !== null && (route.routeConfig?.canActivate === SIGNED_IN_ONLY.canActivate || needsAccount(route.firstChild));
