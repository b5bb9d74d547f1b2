/*
 * Connects Capacitor's app state, the router, the sign-in actions and the overlays on the screen
 * to one LifecycleBus, which calls the hooks. The constructor subscribes to these sources, while
 * consumers enter through the two register methods and stay until they are unregistered. App ready
 * has no source of its own here: a caller reports it through appReady().
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { App } from '@capacitor/app';
import { Actions, ofActionCompleted, Store } from '@ngxs/store';
import { filter, switchMap, take } from 'rxjs';
import { LoginComplete, LoginFailed, PostLogout } from '../auth/common-auth.actions';
import { ignore } from '../utils/ignore';
import { LifecycleBus, watchesVisibility } from './lifecycle-bus';
import { BootstrapComplete } from './lifecycle.actions';
import {
  DEFAULT_MIN_PAUSE,
  EVERYWHERE,
  type LifecycleConsumer,
  type LifecycleConsumerOptions,
} from './lifecycle.model';
import { LIFECYCLE_MODULE_OPTIONS } from './lifecycle.options';
import { overlayChanges } from './overlays';

const MIN_PAUSES = { appResumedMinPauseDuration: DEFAULT_MIN_PAUSE, appReadyMinPauseDuration: DEFAULT_MIN_PAUSE };

/** Turns the app's life events into calls on registered consumers. */
@Injectable({ providedIn: 'root' })
export class LifecycleService {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly moduleOptions = inject(LIFECYCLE_MODULE_OPTIONS);

  readonly bus = new LifecycleBus();

  constructor() {
    App.addListener('appStateChange', ({ isActive }) => this.bus.onAppStateChange(isActive)).catch(ignore);
    this.followSignIn();
    this.followScreen();
  }

  registerConsumer(consumer: LifecycleConsumer, options?: Partial<LifecycleConsumerOptions>): void {
    // The caller's options override the priority and the minimum pauses, but componentUrl stands
    // last and cannot be overridden.
    this.bus.addConsumer({ consumer, options: { priority: 5, ...MIN_PAUSES, ...options, componentUrl: EVERYWHERE } });
  }

  /** Binds the consumer to the page that is shown now. It has to unregister when it is destroyed. */
  registerComponentConsumer(consumer: LifecycleConsumer, options?: Partial<LifecycleConsumerOptions>): void {
    // The address is read once, so the consumer's own page has to be the current one at this
    // moment.
    const componentUrl = this.router.url;
    this.bus.addConsumer({ consumer, options: { priority: 6, ...MIN_PAUSES, ...options, componentUrl } });
    // The bus reports only changes of this flag. Unset, it would suppress the first invisible hook
    // and announce a page that is already on the screen.
    if (watchesVisibility(consumer)) consumer.vemoLifecycleIsVisible = true;
    if (options?.invokeOnVisibleAtRegistration ?? this.moduleOptions.invokeOnVisibleAtRegistration ?? true) {
      consumer.vemoLifecycleOnVisible?.();
    }
  }

  unregisterConsumer(consumer: LifecycleConsumer): void {
    this.bus.removeConsumer(consumer);
  }

  /** The hooks run during the call; one that throws rejects the promise instead of breaking the caller. */
  appReady(tokenDidRefresh: boolean | null): Promise<void> {
    return new Promise((resolve) => resolve(this.bus.onAppReady(tokenDidRefresh)));
  }

  private followSignIn(): void {
    // Completion comes after the store's own handlers, so the hooks find the state already
    // updated.
    this.actions$
      .pipe(ofActionCompleted(LoginComplete))
      .subscribe(({ action }) => this.bus.invokeOnLoginCompleted(action.tokenRefresh, action.extra));
    this.actions$
      .pipe(ofActionCompleted(LoginFailed))
      .subscribe(({ action }) => this.bus.invokeOnLoginFailed(action.tokenRefresh, action.extra));
    // The session is looked up after the handlers have run. Without an isLoggedIn option, each
    // logout gets through.
    this.actions$
      .pipe(
        ofActionCompleted(PostLogout),
        // A web page's logout can leave the app's session standing, and then nobody has anything to forget.
        filter(() => !this.moduleOptions.isLoggedIn?.(this.store)),
      )
      .subscribe(({ action }) => this.bus.invokeOnPostLogout(action.extra));
  }

  private followScreen(): void {
    this.router.events.subscribe((event) => {
      // The start carries the address that was asked for; the three endings pass router.url, the
      // address that is really current.
      if (event instanceof NavigationStart) this.bus.onNavigationStart(event.url);
      if (event instanceof NavigationEnd || event instanceof NavigationCancel || event instanceof NavigationError) {
        this.bus.onNavigationSettled(this.router.url);
      }
    });
    // A second bootstrap must not restart the observer, hence take(1). Without an argument
    // takeUntilDestroyed() needs an injection context, so this method has to be called from the
    // constructor.
    this.actions$
      .pipe(ofActionCompleted(BootstrapComplete), take(1), switchMap(overlayChanges), takeUntilDestroyed())
      .subscribe((changes) => this.bus.onOverlayChanges(changes, this.router.url));
  }
}
