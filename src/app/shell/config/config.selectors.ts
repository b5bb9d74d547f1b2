import { StateToken } from '@ngxs/store';

export interface ConfigStateModel {
  /** Readers bring their own fallback for a key that is missing. */
  properties: Record<string, string>;
  lastModified: number;
}

export const CONFIG = new StateToken<ConfigStateModel>('config');
