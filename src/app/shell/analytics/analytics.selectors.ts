/*
 * Names the state slice that keeps the current screen's name and type.
 */
import { StateToken } from '@ngxs/store';
import type { ScreenType } from './analytics.model';

export interface AnalyticsStateModel {
  screenName: string;
  screenType: ScreenType;
}

export const ANALYTICS = new StateToken<AnalyticsStateModel>('analytics');
