import type { HttpRequest } from '@angular/common/http';
import { InjectionToken } from '@angular/core';
import type { Store } from '@ngxs/store';

export interface LifecycleOptions {
  knockKnockHref: string;
  /** Skip the session check while nobody is signed in. Needs `isLoggedIn`. */
  knockKnockRequiresAuthentication?: boolean;
  isLoggedIn?: (store: Store) => boolean;
  /** True for requests that do not wait for the session check. */
  filterPass: (url: string) => boolean;
  addAuthenticationToken: (request: HttpRequest<unknown>, store: Store) => HttpRequest<unknown>;
  invokeOnVisibleAtRegistration?: boolean;
}

export const LIFECYCLE_MODULE_OPTIONS = new InjectionToken<LifecycleOptions>('LIFECYCLE_MODULE_OPTIONS');
