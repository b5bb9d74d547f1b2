export const TutorialId = {
  widgets_quick_links: 'widgets_quick_links',
  lists: 'lists',
  zelvo: 'zelvo',
  pass: 'pass',
  paymentCard: 'paymentcard',
  giftCard: 'giftcard',
  fresh: 'fresh',
  rivuzaz: 'rivuzaz',
  dc: 'dc',
  dsp: 'dsp',
  offlinePurchases: 'offlinePurchases',
} as const;
export type TutorialId = (typeof TutorialId)[keyof typeof TutorialId];

export const InfoBoxId = { offlinePurchases: 'offlinePurchases' } as const;
export type InfoBoxId = keyof typeof InfoBoxId;

export interface AppReviewData {
  /** The version that the counts belong to. */
  appVersion: string;
  firstOpenTimestamp: number;
  openCount: number;
  reviewRequested: boolean;
}
