import { inject } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { AppReviewService } from '@app/shell/app-review/app-review.service';
import { CmsUpdateCrisisBanner, CmsUpdateProductRecalls } from '@app/shell/cms/cms.actions';
import type { CrisisBanner, ProductRecall } from '@app/shell/cms/cms.model';
import { RemoveOfflineItem, UpdateOfflineItem } from '@app/shell/offline/offline.actions';
import { ClearDismissedCrisisBanners, UpdateAppReviewData } from '@app/shell/preferences/preferences.actions';
import { PreferencesSelectors } from '@app/shell/preferences/preferences.selectors';
import { Store } from '@ngxs/store';
import { concatMap, from } from 'rxjs';
import { START_PAGE } from './browser-tools';
import { SUCCESS } from './hint-tools';
import { tool, type Tools } from './tool';

const CRISIS_ITEM = 'cms-crisis-banner';
const RECALLS_ITEM = 'cms-product-recalls';
const WEEK_MS = 7 * 24 * 60 * 60 * 1000;

const TEST_CRISIS: CrisisBanner = {
  id: 'test-crisis-banner',
  text: 'Das ist ein Test des Krisen-Banners.',
  linkText: 'Mehr erfahren',
  url: START_PAGE,
  color: 'success',
};

const TEST_RECALLS = [1, 2].map((number): ProductRecall => ({
  title: `Test-Rückruf ${number}`,
  name: `test-recall-${number}`,
  text: 'Das ist nur ein Test. Kein Produkt ist betroffen.',
  linkText: 'Mehr erfahren',
  url: `https://recalls.example/${number}`,
}));

/** The content state takes a fresh offline item for the server's answer, for as long as it is fresh. */
const fake = (name: string, payload: object) =>
  new UpdateOfflineItem({ name, payload, invalidatationFrequency: ENVIRONMENT.STORAGE_INVALIDATION.alertModal });

/** Dispatches each action when the one before it has completed. */
function injectInTurn() {
  const store = inject(Store);
  return (...actions: object[]) =>
    from(actions)
      .pipe(concatMap((action) => store.dispatch(action)))
      .subscribe();
}

export function injectCrisisBannerTools(): Tools {
  const inTurn = injectInTurn();
  const done = { message: 'Krisen-Banner zurückgesetzt.', type: UiHintCssClass.Success };
  return {
    setCrisisBanner: tool('Krisen Banner setzen', () =>
      inTurn(fake(CRISIS_ITEM, TEST_CRISIS), new CmsUpdateCrisisBanner()),
    ),
    clearCrisisBanner: tool('Krisen Banner zurücksetzen', () =>
      inTurn(new RemoveOfflineItem(CRISIS_ITEM), new CmsUpdateCrisisBanner()),
    ),
    clearDismissedCrisisBanners: tool('Geschlossene Krisen Banner löschen', () =>
      inTurn(new ClearDismissedCrisisBanners(), new CmsUpdateCrisisBanner(), new DisplayToast(done)),
    ),
  };
}

export function injectRecallTools(): Tools {
  const inTurn = injectInTurn();
  return {
    setProductRecallBanner: tool('Set product recall banner', () =>
      inTurn(fake(RECALLS_ITEM, TEST_RECALLS), new CmsUpdateProductRecalls()),
    ),
    unsetProductRecallBanner: tool('Unset product recall banner', () =>
      inTurn(new RemoveOfflineItem(RECALLS_ITEM), new CmsUpdateProductRecalls()),
    ),
  };
}

export function injectAppReviewTools(): Tools {
  const store = inject(Store);
  const appReview = inject(AppReviewService);
  const inTurn = injectInTurn();

  function makeReviewDue(): void {
    const stored = store.selectSnapshot(PreferencesSelectors.appReview);
    const due = { ...stored, firstOpenTimestamp: Date.now() - WEEK_MS, openCount: 3, reviewRequested: false };
    inTurn(new UpdateAppReviewData(due), new DisplayToast(SUCCESS));
  }

  return {
    onTriggerAppReviewRequest: tool('App Review Anfrage auslösen', () => appReview.showReviewRequest()),
    skipAppReviewWaitingTime: tool('Open App Review on next App start', makeReviewDue),
  };
}
