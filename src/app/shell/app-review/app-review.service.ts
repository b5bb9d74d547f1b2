import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayDialog, SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { AppLauncher } from '@capacitor/app-launcher';
import { DEVICE, DeviceSelectors } from '@common/device/device.selectors';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { RateApp } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { Store } from '@ngxs/store';
import { TrackClickoutEvent } from '../analytics/analytics.actions';
import { AppSelectors } from '../app/app.selectors';
import { UpdateAppReviewData } from '../preferences/preferences.actions';
import type { AppReviewData } from '../preferences/preferences.model';
import { PreferencesSelectors } from '../preferences/preferences.selectors';

/** Coming back sooner is still the same visit. */
const MIN_PAUSE_BETWEEN_OPENS_MS = 15 * 60_000;
const TIME_TO_FORM_AN_OPINION_MS = 7 * 24 * 3_600_000;

const needToRequestReview = ({ openCount, reviewRequested, firstOpenTimestamp }: AppReviewData) =>
  openCount >= 2 && !reviewRequested && Date.now() > firstOpenTimestamp + TIME_TO_FORM_AN_OPINION_MS;

/** Asks for a rating in the app store, once for each version and whatever the answer. */
@Injectable({ providedIn: 'root' })
export class AppReviewService implements LifecycleConsumer {
  private readonly store = inject(Store);

  constructor() {
    inject(LifecycleService).registerConsumer(this, { appResumedMinPauseDuration: MIN_PAUSE_BETWEEN_OPENS_MS });
  }

  vemoLifecycleOnAppResumed(): void {
    this.appHasLaunched();
  }

  appHasLaunched(): void {
    if (this.store.selectSnapshot(DeviceSelectors.getIsRealDevice)) this.appHasOpened();
  }

  showReviewRequest(): void {
    const { isRealDevice, platform } = this.store.selectSnapshot(DEVICE);
    if (!isRealDevice) return;
    if (platform === 'ios') RateApp.requestReview().catch(ignore);
    else this.askInOwnDialog();
  }

  private appHasOpened(): void {
    const appVersion = this.store.selectSnapshot(AppSelectors.version);
    const stored = this.store.selectSnapshot(PreferencesSelectors.appReview);
    const record =
      stored.appVersion === appVersion
        ? { ...stored, openCount: stored.openCount + 1 }
        : { appVersion, firstOpenTimestamp: Date.now(), openCount: 1, reviewRequested: false };

    const isDue = needToRequestReview(record);
    if (isDue) {
      record.reviewRequested = true;
      this.showReviewRequest();
    }
    const message = `'will ${isDue ? '' : 'not '}request review ${JSON.stringify(record)}`;
    this.store.dispatch([
      new SetSentryBreadcrumb({ action: 'Function => appHasOpened', message }),
      new UpdateAppReviewData(record),
    ]);
  }

  private askInOwnDialog(): void {
    this.store.dispatch(
      new DisplayDialog({
        title: 'app.appReview.reviewRequest.title',
        message: 'app.appReview.reviewRequest.message',
        buttons: [
          { text: 'app.appReview.reviewRequest.buttons.dontShowRequestAnymore', role: 'cancel', cssClass: 'secondary' },
          { text: 'app.appReview.reviewRequest.buttons.rateNow', handler: () => this.openStore() },
        ],
      }),
    );
  }

  private openStore(): void {
    const url = ENVIRONMENT.URLS.APP_STORE.ANDROID;
    this.store.dispatch(new TrackClickoutEvent({ url }));
    AppLauncher.openUrl({ url }).catch(ignore);
  }
}
