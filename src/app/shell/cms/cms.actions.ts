import type { CachedActionPayload } from '@common/cache/cache.model';
import type { ContentTeaserType } from './cms.model';

/** Everything that the home page shows. */
export class CmsLoadFromBackend {
  static readonly type = '[Cms] Laod data from Backend';
  constructor(readonly enableActionCaching: CachedActionPayload) {}
}

export class CmsUpdateContentTeasers {
  static readonly type = '[Cms] update content teasers';
  constructor(readonly payload: { type: ContentTeaserType; forceReload?: boolean }) {}
}

export class CmsUpdatePromotionBanners {
  static readonly type = '[Cms] update promotion banners';
  constructor(readonly forceReload = false) {}
}

export class CmsUpdateProductRecalls {
  static readonly type = '[Cms] update product recalls';
  constructor(readonly forceReload = false) {}
}

export class CmsUpdateAlertModal {
  static readonly type = '[Cms] update alert modals';
  constructor(readonly forceReload = false) {}
}

export class CmsUpdateCrisisBanner {
  static readonly type = '[Cms] update crisis banner';
  constructor(readonly forceReload = false) {}
}

export class CmsDismissCurrentCrisisBanner {
  static readonly type = '[Cms] dismiss current crisis banner';
}

export class CmsUpdateSitewideBanner {
  static readonly type = '[Cms] update sitewide banner';
  constructor(readonly forceReload = false) {}
}

export class CmsDismissCurrentSitewideBanner {
  static readonly type = '[Cms] dismiss current sitewide banner';
}
