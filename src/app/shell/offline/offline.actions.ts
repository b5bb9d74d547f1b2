import type { OfflineItem } from './offline.model';

export class UpdateOfflineItem {
  static readonly type = '[Offline] update item';
  constructor(readonly payload: Pick<OfflineItem, 'name' | 'payload'> & Partial<OfflineItem>) {}
}

export class RemoveOfflineItem {
  static readonly type = '[Offline] remove item';
  constructor(readonly itemName: string) {}
}

/** Starts the write; `OfflineStateDidPersist` tells its end. */
export class StoreOfflineState {
  static readonly type = '[Offline] store state';
}

/** Makes every item stale and keeps its payload. */
export class BustOfflineStorageCache {
  static readonly type = '[Offline] bust offline storage cache';
}

export class OfflineStateDidPersist {
  static readonly type = '[OfflineState] did persist';
}
