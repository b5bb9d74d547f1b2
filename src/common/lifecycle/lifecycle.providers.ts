/*
 * Checks the options and registers the lifecycle feature with the application's environment. The
 * options travel under their token to whoever injects them, and the interceptor joins Angular's
 * list of HTTP interceptors.
 */
import { HTTP_INTERCEPTORS } from '@angular/common/http';
import { inject, makeEnvironmentProviders, provideEnvironmentInitializer } from '@angular/core';
import { DeferredLifecycleService } from './deferred-lifecycle.service';
import { KnockKnockInterceptor } from './knock-knock.interceptor';
import { LIFECYCLE_MODULE_OPTIONS, type LifecycleOptions } from './lifecycle.options';

/** The lifecycle bus, the deferred queue and the session check. Stands before all other interceptors. */
export function provideLifecycle(options: LifecycleOptions) {
  if (options.knockKnockRequiresAuthentication && !options.isLoggedIn) {
    throw new Error(
      '[CommonLifecycleModule][ImproperlyConfigured]: whenever `knockKnockRequiresAuthentication` is set to `true`, `isLoggedIn()` callback needs to be provided as well.',
    );
  }
  return makeEnvironmentProviders([
    { provide: LIFECYCLE_MODULE_OPTIONS, useValue: options },
    { provide: HTTP_INTERCEPTORS, useExisting: KnockKnockInterceptor, multi: true },
    provideEnvironmentInitializer(() => {
      // Injecting is enough to create both at start-up, before anything else asks for them;
      // useExisting makes the interceptor list share this same instance.
      inject(KnockKnockInterceptor);
      inject(DeferredLifecycleService);
    }),
  ]);
}
