import type { AppReviewData, InfoBoxId, TutorialId } from './preferences.model';

export class MarkCrisisBannerDismissed {
  static readonly type = '[Preferences] mark crisis banner dismissed';
  constructor(readonly id: string) {}
}

export class ClearDismissedCrisisBanners {
  static readonly type = '[Preferences] clear dismissed crisis banners';
}

export class MarkSitewideBannerDismissed {
  static readonly type = '[Preferences] mark sitewide banner dismissed';
  constructor(readonly id: string) {}
}

export class MarkTutorialDismissed {
  static readonly type = '[Preferences] mark tutorial dismissed';
  constructor(readonly dismissedTutorial: TutorialId) {}
}

export class MarkInfoBoxDismissed {
  static readonly type = '[Preferences] mark info box dismissed';
  constructor(readonly dismissedInfoBox: InfoBoxId) {}
}

export class UpdateAppReviewData {
  static readonly type = '[Preferences] update app-review data';
  constructor(readonly appReviewData: AppReviewData) {}
}
