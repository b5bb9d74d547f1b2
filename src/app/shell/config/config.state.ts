import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import type { StorageHooks } from '@common/storage/storage.model';
import { isFresh } from '@common/utils/freshness';
import { Action, type NgxsAfterBootstrap, type NgxsOnInit, State, type StateContext, Store } from '@ngxs/store';
import { EMPTY, tap } from 'rxjs';
import { APP } from '../app/app.selectors';
import { UpdateConfig } from './config.actions';
import { CONFIG, type ConfigStateModel } from './config.selectors';
import { ConfigService } from './config.service';

type Context = StateContext<ConfigStateModel>;

/** What the retailer sets on the server. Properties are added and replaced, never removed. */
@State({ name: CONFIG, defaults: { properties: {}, lastModified: 0 } })
@Injectable()
export class ConfigState implements NgxsOnInit, NgxsAfterBootstrap, LifecycleConsumer, StorageHooks<ConfigStateModel> {
  private readonly store = inject(Store);
  private readonly storage = inject(StateStorageBus);
  private readonly lifecycle = inject(LifecycleService);
  private readonly configService = inject(ConfigService);

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, {
      key: CONFIG.getName(),
      ctx,
      dependsOn: [APP.getName()],
      autoWriteOnStoreChanges: true,
    });
    this.lifecycle.registerConsumer(this, { priority: 0 });
  }

  ngxsAfterBootstrap(): void {
    this.store.dispatch(new UpdateConfig());
  }

  vemoLifecycleOnAppReady(): void {
    this.store.dispatch(new UpdateConfig());
  }

  vemoStorageOnNoPreviousStateRead(): ConfigStateModel {
    return this.configService.loadLocalConfig();
  }

  @Action(UpdateConfig)
  updateConfig(ctx: Context) {
    if (isFresh(ctx.getState().lastModified, ENVIRONMENT.STORAGE_INVALIDATION.config)) return EMPTY;
    return this.configService
      .loadConfig()
      .pipe(
        tap(({ lastModified, properties }) =>
          ctx.setState((known) => ({ lastModified, properties: { ...known.properties, ...properties } })),
        ),
      );
  }
}
