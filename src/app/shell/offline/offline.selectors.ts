import { isFresh } from '@common/utils/freshness';
import { createSelector, StateToken } from '@ngxs/store';
import type { OfflineItem } from './offline.model';

export interface OfflineStateModel {
  offlineItems: OfflineItem[];
}

export const OFFLINE = new StateToken<OfflineStateModel>('offline');

export class OfflineItemSelectors {
  static getItem<Payload>(name: string) {
    return createSelector(
      [OFFLINE],
      ({ offlineItems }: OfflineStateModel) =>
        (offlineItems.find((item) => item.name === name) ?? null) as OfflineItem<Payload> | null,
    );
  }

  static isValid(item: OfflineItem | null): boolean {
    return item !== null && isFresh(item.lastModified, item.invalidatationFrequency);
  }
}
