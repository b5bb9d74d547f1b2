import { inject, Injectable } from '@angular/core';
import { USER } from '@app/auth/user/user.selectors';
import { CacheInvalidationTrigger } from '@common/cache/cache.model';
import { CachedAction } from '@common/cache/cached-action';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import { StateStorageService } from '@common/storage/state-storage.service';
import type { StorageHooks } from '@common/storage/storage.model';
import { ignore } from '@common/utils/ignore';
import { Action, type NgxsOnInit, State, type StateContext, Store } from '@ngxs/store';
import { filteredFor, mergedWithDefaults } from './widget-rules';
import { FilterWidgets, InitLoginLogoutWidgets, UpdateWidgets } from './widgets.actions';
import type { WidgetItem } from './widgets.model';
import { WIDGET, type WidgetsStateModel } from './widgets.selectors';

const { OnLoginCompleted, OnPostLogout } = CacheInvalidationTrigger;

type Context = StateContext<WidgetsStateModel>;

/** The quick links of the home page. The choice belongs to the phone, and outlives a logout. */
@State({ name: WIDGET, defaults: { items: null } })
@Injectable()
export class WidgetsState implements NgxsOnInit, LifecycleConsumer, StorageHooks<WidgetsStateModel> {
  private readonly store = inject(Store);
  private readonly storageBus = inject(StateStorageBus);
  private readonly storage = inject(StateStorageService);
  private readonly lifecycle = inject(LifecycleService);

  ngxsOnInit(ctx: Context): void {
    const dependsOn = [USER.getName()];
    this.storageBus.register(this, { key: WIDGET.getName(), ctx, dependsOn, autoWriteOnStoreChanges: true });
    this.lifecycle.registerConsumer(this);
  }

  /** Filtered here already, so that the first frame of the home page shows no link that then has to leave. */
  vemoStorageOnAfterStateReadTransform({ items }: WidgetsStateModel): WidgetsStateModel {
    return { items: this.forCustomer(mergedWithDefaults(items)) };
  }

  vemoLifecycleOnLoginCompleted(): void {
    this.store.dispatch(new FilterWidgets());
  }

  @Action(InitLoginLogoutWidgets)
  @CachedAction({
    cacheKey: 'WidgetsActions.InitLoginLogoutWidgets',
    invalidationTriggers: [OnPostLogout, OnLoginCompleted],
  })
  initLoginLogoutWidget(ctx: Context) {
    function adopt(items?: WidgetItem[] | null): void {
      ctx.setState({ items: mergedWithDefaults(items) });
      ctx.dispatch(new FilterWidgets());
    }

    // The stored copy lags seconds behind the list in memory, and would undo a choice that has just been saved.
    const { items } = ctx.getState();
    if (items) return adopt(items);
    this.storage
      .getItem<WidgetsStateModel>(WIDGET.getName())
      .then((stored) => adopt(stored?.items))
      .catch(ignore);
  }

  @Action(FilterWidgets)
  filterWidgetState(ctx: Context) {
    const { items } = ctx.getState();
    if (items) ctx.setState({ items: this.forCustomer(items) });
  }

  @Action(UpdateWidgets)
  updateItems(ctx: Context, { widgets }: UpdateWidgets) {
    ctx.setState({ items: widgets });
  }

  private forCustomer(items: WidgetItem[]): WidgetItem[] {
    return filteredFor(this.store.selectSnapshot(USER), items);
  }
}
