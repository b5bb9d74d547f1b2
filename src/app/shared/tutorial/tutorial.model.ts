import type { Language } from '@app/shell/i18n/i18n.model';

/** Texts are translation keys. */
export interface TutorialSlide {
  title: string;
  /** Its text may hold markup. */
  description: string;
  /** An SVG, or a path that the language and ".png" complete. */
  imageUrl: string;
  footerLabel?: string;
  linkLabel?: string;
  linkPath?: Record<Language, string>;
}

/** The name by which a tutorial is opened, and the name of its slides. */
export const SLIDE_SETS = {
  dsp: 'dsp',
  myList: 'lists',
  fresh: 'freshFood',
  widgetsLinks: 'quickLinks',
  digitalCoupons: 'digitalCoupons',
  deliveryConditions: 'deliveryConditions',
  paymentCard: 'paymentCard',
  giftCard: 'giftCard',
  offlinePurchases: 'offlinePurchases',
} as const;
export type TutorialName = keyof typeof SLIDE_SETS;

export type TutorialData = Partial<Record<(typeof SLIDE_SETS)[TutorialName], TutorialSlide[]>>;
