import { inject, Injectable } from '@angular/core';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import type { StorageHooks } from '@common/storage/storage.model';
import { Action, type NgxsOnInit, State, type StateContext, Store } from '@ngxs/store';
import {
  BustOfflineStorageCache,
  OfflineStateDidPersist,
  RemoveOfflineItem,
  StoreOfflineState,
  UpdateOfflineItem,
} from './offline.actions';
import type { OfflineItem } from './offline.model';
import { OFFLINE, type OfflineStateModel } from './offline.selectors';

const ONE_DAY_MS = 86_400_000;

type Context = StateContext<OfflineStateModel>;

/** Keeps items and stores them at once. Whether one is fresh enough is for its reader to judge. */
@State({ name: OFFLINE, defaults: { offlineItems: [] } })
@Injectable()
export class OfflineState implements NgxsOnInit, StorageHooks<OfflineStateModel> {
  private readonly store = inject(Store);
  private readonly storage = inject(StateStorageBus);

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, { key: OFFLINE.getName(), ctx });
  }

  vemoStorageOnStatePersisted(): void {
    this.store.dispatch(new OfflineStateDidPersist());
  }

  @Action(UpdateOfflineItem)
  updateOfflineItem(ctx: Context, { payload }: UpdateOfflineItem) {
    const invalidatationFrequency = payload.invalidatationFrequency || ONE_DAY_MS;
    const updated = { ...payload, invalidatationFrequency, lastModified: Date.now() };
    return this.change(ctx, (items) =>
      items.some(({ name }) => name === updated.name)
        ? items.map((item) => (item.name === updated.name ? updated : item))
        : [...items, updated],
    );
  }

  @Action(RemoveOfflineItem)
  removeOfflineItem(ctx: Context, { itemName }: RemoveOfflineItem) {
    return this.change(ctx, (items) => items.filter(({ name }) => name !== itemName));
  }

  @Action(BustOfflineStorageCache)
  bustOfflineStorageCache(ctx: Context) {
    return this.change(ctx, (items) => items.map((item) => ({ ...item, lastModified: 0 })));
  }

  @Action(StoreOfflineState)
  storeOfflineState() {
    void this.storage.write(OFFLINE.getName());
  }

  private change(ctx: Context, change: (items: OfflineItem[]) => OfflineItem[]) {
    ctx.setState(({ offlineItems }) => ({ offlineItems: change([...offlineItems]) }));
    return ctx.dispatch(new StoreOfflineState());
  }
}
