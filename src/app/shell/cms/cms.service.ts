import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { rest } from '@app/core/http/rest';
import { Store } from '@ngxs/store';
import { catchError, map, type Observable, of } from 'rxjs';
import { AppSelectors } from '../app/app.selectors';
import {
  type AlertModal,
  type ContentTeaser,
  ContentTeaserType,
  type CrisisBanner,
  type ProductRecall,
  type PromotionBanner,
  type SitewideBanner,
} from './cms.model';
import { appliesToVersion } from './cms.rules';

const TEASER_URLS: Record<ContentTeaserType, () => string> = {
  default: () => rest`/cms/content-teasers`,
  offers: () => rest`/cms/content-teasers-aktionen`,
  uvalia: () => rest`/cms/content-teasers-uvalia`,
};

interface Answers {
  teasers?: ContentTeaser[];
  banners?: PromotionBanner[];
  recalls?: ProductRecall[];
  modals?: AlertModal[];
  banner?: CrisisBanner;
  sitewide?: SitewideBanner;
}

/** Every fetch gives null when it fails. A banner comes wrapped, so that "there is none" can be told from that. */
@Injectable({ providedIn: 'root' })
export class CmsService {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);

  getCmsContentTeasers(type: ContentTeaserType = ContentTeaserType.default) {
    return this.fetch(TEASER_URLS[type](), ({ teasers }) => teasers ?? []);
  }

  getCmsPromotionBanners() {
    return this.fetch(rest`/cms/promotion-banners`, ({ banners }) => banners ?? []);
  }

  getProductRecalls() {
    // An answer without a body says nothing, and must not take a known recall off the screen.
    return this.http.get<Answers | null>(rest`/cms/product-recall-module`).pipe(
      map((answer) => answer && (answer.recalls ?? [])),
      catchError(() => of(null)),
    );
  }

  getCmsAlertModal() {
    const version = this.store.selectSnapshot(AppSelectors.version);
    return this.fetch(
      rest`/cms/alert-modals`,
      ({ modals }) => modals?.find((modal) => appliesToVersion(modal, version)) ?? null,
    );
  }

  getCmsCrisisBanner() {
    return this.fetch(rest`/cms/crisis-banner`, ({ banner }) => ({
      banner: banner?.id && banner.text ? banner : null,
    }));
  }

  getCmsSitewideBanner() {
    return this.fetch(rest`/cms/sitewide-banner`, ({ sitewide }) => ({ banner: sitewide ?? null }));
  }

  private fetch<T>(url: string, pick: (answer: Answers) => T): Observable<T | null> {
    return this.http.get<Answers | null>(url).pipe(
      map((answer) => pick(answer ?? {})),
      catchError(() => of(null)),
    );
  }
}
