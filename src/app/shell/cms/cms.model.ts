export const ContentTeaserType = { default: 'default', offers: 'offers', uvalia: 'uvalia' } as const;
export type ContentTeaserType = keyof typeof ContentTeaserType;

export const CmsDisplayCondition = { USERLOGGEDIN: 'USERLOGGEDIN', USERLOGGEDOUT: 'USERLOGGEDOUT' } as const;
export type CmsDisplayCondition = keyof typeof CmsDisplayCondition;

export const PromotionBannerLinkType = { EXTERNAL: 'EXTERNAL', INAPP: 'INAPP' } as const;
export type PromotionBannerLinkType = keyof typeof PromotionBannerLinkType;

/** How a piece of content is named in analytics. */
export interface PromotionFields {
  dataPromo_promoInfo_id?: string;
  dataPromo_promoInfo_name?: string;
  dataPromo_promoInfo_creative?: string;
  dataPromo_promoInfo_position?: string;
}

export interface CmsImage {
  url?: string;
  format?: 'IMAGE_MOBILE' | 'IMAGE_TABLET';
}

export interface ScheduledContent {
  displayFrom?: string;
  displayTo?: string;
  images?: CmsImage[];
}

export interface ContentTeaser extends ScheduledContent, PromotionFields {
  imageUrl?: string;
  title?: string;
  text?: string;
  url?: string;
}

export interface PromotionBanner extends ScheduledContent, PromotionFields {
  name?: string;
  url?: string;
  linkType?: PromotionBannerLinkType;
  displayCondition?: CmsDisplayCondition;
}

export interface ProductRecall extends PromotionFields {
  title?: string;
  name?: string;
  /** HTML. */
  text?: string;
  linkText?: string;
  url?: string;
  images?: CmsImage[];
}

export interface AlertModal {
  title?: string;
  text?: string;
  linkText?: string;
  url?: string;
  blockApp?: boolean;
  versionFrom?: string;
  versionTo?: string;
}

export interface CrisisBanner extends PromotionFields {
  id: string;
  text: string;
  linkText?: string;
  url?: string;
  /** "warning", "success", "info" or "gray"; anything else is red. */
  color?: string;
}

export interface SitewideBanner {
  id: string;
  title?: string;
  /** "icon-" and the name of a file in assets/icons/sitewide-banner. */
  icon?: string;
  text_color?: string;
  background_color?: string;
  /** The text "true", not a boolean. */
  isClosable?: string;
}
