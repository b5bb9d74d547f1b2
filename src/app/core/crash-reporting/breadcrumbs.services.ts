/*
 * Leaves a trail for crash reports in two ways: one service listens to selected store actions, the
 * other to the app's life events. Both do nothing until their `Init` is called, and both write
 * through the same helper, which fixes type and level. They only observe and change no state.
 */
import { inject, Injectable } from '@angular/core';
import { OpenUrl, OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { IabClose, IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { AFTER_ANY_PAUSE, type LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { SetMaintenanceMode, SetNetworkState, UnsetMaintenanceMode } from '@common/network/network.actions';
import { BreadcrumbCategory, crashReporter } from '@common/recording/crash-reporter';
import { Actions, getActionTypeFromInstance, ofActionDispatched } from '@ngxs/store';

const leave = (category: string, data: object) =>
  crashReporter.addBreadcrumb({ type: 'debug', level: 'info', category, data });

@Injectable({ providedIn: 'root' })
export class ActionBreadcrumbsService {
  private readonly actions$ = inject(Actions);

  /**
   * To be called once: the subscription stays open, and a second one would note every action
   * twice.
   */
  Init(): void {
    // Actions are noted when dispatched, before their outcome is known. Their own fields are
    // spread beside the type, so an `IabLoad` gives its `actionType` and its `options`, address
    // included.
    this.actions$
      .pipe(
        ofActionDispatched(
          OpenUrl,
          OpenUrlInSystemBrowser,
          SetNetworkState,
          SetMaintenanceMode,
          UnsetMaintenanceMode,
          IabLoad,
          IabClose,
        ),
      )
      .subscribe((action) =>
        leave(BreadcrumbCategory.ACTION, { actionType: getActionTypeFromInstance(action), ...action }),
      );
  }
}

@Injectable({ providedIn: 'root' })
export class LifecycleBreadcrumbsService implements LifecycleConsumer {
  private readonly lifecycle = inject(LifecycleService);

  Init(): void {
    // The lifecycle service calls the methods below only for registered consumers. A short pause
    // is noted too: in the spec one of 2000 leaves both a paused and a resumed entry.
    this.lifecycle.registerConsumer(this, AFTER_ANY_PAUSE);
  }

  vemoLifecycleOnAppResumed(pauseDuration: number): void {
    leave(BreadcrumbCategory.LIFECYCLE, { status: 'App Resumed', pauseDuration });
  }

  vemoLifecycleOnAppPaused(): void {
    leave(BreadcrumbCategory.LIFECYCLE, { status: 'App Paused' });
  }

  vemoLifecycleOnAppReady(pauseDuration: number, tokenDidRefresh: boolean | null): void {
    leave(BreadcrumbCategory.LIFECYCLE, { status: 'App Ready', pauseDuration, tokenDidRefresh });
  }

  /**
   * `loginType` is only passed on, so this class need not know its values.
   */
  vemoLifecycleOnLoginCompleted(tokenRefresh: boolean, loginType: unknown): void {
    leave(BreadcrumbCategory.LIFECYCLE, { status: 'Login Completed', loginType, tokenRefresh });
  }

  vemoLifecycleOnLoginFailed(tokenRefresh: boolean, loginType: unknown): void {
    leave(BreadcrumbCategory.LIFECYCLE, { status: 'Login Failed', loginType, tokenRefresh });
  }

  vemoLifecycleOnPostLogout(loginType: unknown): void {
    leave(BreadcrumbCategory.LIFECYCLE, { status: 'Post Logout', loginType });
  }
}
