import { createPropertySelectors, StateToken } from '@ngxs/store';
import type { AppReviewData, InfoBoxId, TutorialId } from './preferences.model';

export interface PreferencesStateModel {
  appReview: AppReviewData;
  dismissedTutorials: TutorialId[];
  dismissedCrisisBanners: string[];
  dismissedInfoBoxes: InfoBoxId[];
  dismissedSitewideBanners: string[];
}

export const PREFERENCES = new StateToken<PreferencesStateModel>('preferences');

const preferences = createPropertySelectors<PreferencesStateModel>(PREFERENCES);

export class PreferencesSelectors {
  static readonly appReview = preferences.appReview;
  static readonly dismissedTutorials = preferences.dismissedTutorials;
  static readonly dismissedCrisisBanners = preferences.dismissedCrisisBanners;
  static readonly dismissedInfoBoxes = preferences.dismissedInfoBoxes;
  static readonly dismissedSitewideBanners = preferences.dismissedSitewideBanners;
}
