import type { PromotionBanner } from '@app/shell/cms/cms.model';
import type { Localized } from '../core/language';

export interface Artwork {
  ground: string;
  /** The large one first. */
  emojis: [string, string, string];
}

interface Campaign {
  id: string;
  art: Artwork;
  /** An app route, or per language the path of one of the shop's web pages. */
  link: string | Localized;
  /** First and last day, counted from today, so that the samples never grow old. Missing: running now. */
  days?: [from: number, to: number];
}

export interface Teaser extends Campaign {
  title?: Localized;
  text?: Localized;
}

export interface Banner extends Campaign, Pick<PromotionBanner, 'linkType' | 'displayCondition'> {
  kicker: Localized;
  /** Two lines, parted by a line break; about 17 characters fit into one. */
  headline: Localized;
  lightText?: boolean;
  /** The picture shows the price label of this reduced article. */
  articleCode?: string;
}
