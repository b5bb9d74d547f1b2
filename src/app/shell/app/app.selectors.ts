import { createPropertySelectors, StateToken } from '@ngxs/store';
import type { Buildconfig } from './app.model';

export interface AppStateModel extends Buildconfig {
  loading: boolean;
}

export const APP = new StateToken<AppStateModel>('app');

const app = createPropertySelectors<AppStateModel>(APP);

export class AppSelectors {
  static readonly version = app.version;
  static readonly build = app.build;
  static readonly lastBuild = app.lastBuild;
  static readonly lastPreload = app.lastPreload;
  static readonly loading = app.loading;
}
