import { inject, Injectable } from '@angular/core';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import { Action, type NgxsOnInit, State, type StateContext } from '@ngxs/store';
import {
  ClearDismissedCrisisBanners,
  MarkCrisisBannerDismissed,
  MarkInfoBoxDismissed,
  MarkSitewideBannerDismissed,
  MarkTutorialDismissed,
  UpdateAppReviewData,
} from './preferences.actions';
import { PREFERENCES, type PreferencesStateModel } from './preferences.selectors';

type Context = StateContext<PreferencesStateModel>;

/** What the user has already seen or dismissed, so that it is not offered again. */
@State({
  name: PREFERENCES,
  defaults: {
    appReview: { appVersion: '', firstOpenTimestamp: 0, openCount: 0, reviewRequested: false },
    dismissedTutorials: [],
    dismissedCrisisBanners: [],
    dismissedInfoBoxes: [],
    dismissedSitewideBanners: [],
  },
})
@Injectable()
export class PreferencesState implements NgxsOnInit {
  private readonly storage = inject(StateStorageBus);

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, { key: PREFERENCES.getName(), ctx, autoWriteOnStoreChanges: true });
  }

  @Action(MarkCrisisBannerDismissed)
  markCrisisBannerDismissed(ctx: Context, { id }: MarkCrisisBannerDismissed) {
    mark(ctx, 'dismissedCrisisBanners', id);
  }

  @Action(ClearDismissedCrisisBanners)
  clearDismissedCrisisBanners(ctx: Context) {
    ctx.patchState({ dismissedCrisisBanners: [] });
  }

  @Action(MarkSitewideBannerDismissed)
  markSitewideBannerDismissed(ctx: Context, { id }: MarkSitewideBannerDismissed) {
    mark(ctx, 'dismissedSitewideBanners', id);
  }

  @Action(MarkTutorialDismissed)
  markTutorialDismissed(ctx: Context, { dismissedTutorial }: MarkTutorialDismissed) {
    mark(ctx, 'dismissedTutorials', dismissedTutorial);
  }

  @Action(MarkInfoBoxDismissed)
  markInfoBoxDismissed(ctx: Context, { dismissedInfoBox }: MarkInfoBoxDismissed) {
    mark(ctx, 'dismissedInfoBoxes', dismissedInfoBox);
  }

  @Action(UpdateAppReviewData)
  updateAppReviewData(ctx: Context, { appReviewData }: UpdateAppReviewData) {
    ctx.patchState({ appReview: appReviewData });
  }
}

function mark(ctx: Context, list: Exclude<keyof PreferencesStateModel, 'appReview'>, value: string): void {
  const marked: string[] = ctx.getState()[list];
  if (!marked.includes(value)) ctx.patchState({ [list]: [...marked, value] });
}
