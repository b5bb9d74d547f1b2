import { inject } from '@angular/core';
import type { RouteData } from '@app/shell/navigation/navigation.model';
import { Store } from '@ngxs/store';
import { TriggerLogin } from './auth.actions';
import { UserSelectors } from './user/user.selectors';

/** The refused page is not remembered: after the login the person goes there again. */
function LoginGuard({ data }: { data?: RouteData }): boolean {
  const store = inject(Store);
  const isLoggedIn = store.selectSnapshot(UserSelectors.isLoggedIn);
  if (!isLoggedIn) store.dispatch(new TriggerLogin(data?.loginTriggerType));
  return isLoggedIn;
}

/** To be spread into a route that needs an account. The route's `loginTriggerType` tells the login why. */
export const SIGNED_IN_ONLY = { canLoad: [LoginGuard], canActivate: [LoginGuard] };
