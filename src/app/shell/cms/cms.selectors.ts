import { UserSelectors } from '@app/auth/user/user.selectors';
import { createPropertySelectors, Selector, StateToken } from '@ngxs/store';
import type {
  AlertModal,
  ContentTeaser,
  CrisisBanner,
  ProductRecall,
  PromotionBanner,
  SitewideBanner,
} from './cms.model';
import { filterEntriesByDate, isForAudience } from './cms.rules';

/** Null also means that nothing has arrived yet. */
export interface CmsStateModel {
  contentTeasers_default: ContentTeaser[] | null;
  contentTeasers_offers: ContentTeaser[] | null;
  contentTeasers_uvalia: ContentTeaser[] | null;
  promotionBanners: PromotionBanner[] | null;
  productRecalls: ProductRecall[] | null;
  alertModal: AlertModal | null;
  crisisBanner: CrisisBanner | null;
  /** Undefined until it is known whether there is one. */
  sitewideBanner: SitewideBanner | null | undefined;
}

export const CMS = new StateToken<CmsStateModel>('cms');

const fields = createPropertySelectors<CmsStateModel>(CMS);

export class CmsSelectors {
  @Selector([CMS])
  static contentTeasers_default(cms: CmsStateModel) {
    return filterEntriesByDate(cms.contentTeasers_default);
  }

  @Selector([CMS])
  static contentTeasers_offers(cms: CmsStateModel) {
    return filterEntriesByDate(cms.contentTeasers_offers);
  }

  @Selector([CMS])
  static contentTeasers_uvalia(cms: CmsStateModel) {
    return filterEntriesByDate(cms.contentTeasers_uvalia);
  }

  @Selector([CMS, UserSelectors.isLoggedIn])
  static promotionBanners(cms: CmsStateModel, isLoggedIn: boolean) {
    return filterEntriesByDate(cms.promotionBanners)?.filter((banner) => isForAudience(banner, isLoggedIn)) ?? null;
  }

  static readonly productRecalls = fields.productRecalls;
  static readonly crisisBanner = fields.crisisBanner;
  static readonly sitewideBanner = fields.sitewideBanner;
}
