import {
  type Product,
  ProductType,
  type WineRatingBadge,
  WineRatingBadgeType,
  type ZelvopointsPromotion,
  ZelvopointsPromotionType,
} from '../product.model';
import type { ProductBadgeType } from './product-badge.model';

/** A badge is up to two lines of text; `look` names the style classes that give it its shape and place. */
export interface Badge {
  look: string;
  top?: string;
  bottom?: string;
  /** Stars or glasses in place of the top line. */
  symbols?: { kind: 'star' | 'glass'; count: number };
}

type Text = (key: string) => string;
type BadgeRule = (product: Product, text: Text) => Badge | false | '' | undefined;

const PROMOTION = 'tag promotion';

const RULES: Record<ProductBadgeType, BadgeRule> = {
  week: (product, text) => product.weekPromotion && { look: PROMOTION, top: text('app.product.badge.week') },
  weekend: (product, text) => product.weekendPromotion && { look: PROMOTION, top: text('app.product.badge.weekend') },
  black_friday: (product, text) =>
    product.blackFridayPromotion && { look: PROMOTION, top: text('app.product.badge.blackFriday') },
  gradual_promotion: (product, text) =>
    product.gradualPromotion && { look: PROMOTION, top: text('app.product.badge.gradual') },
  butcher_hit: (product, text) =>
    product.butcherHitPromotion && { look: PROMOTION, top: text('app.product.badge.butcherHit') },
  only_online_promotion: (product, text) =>
    product.onlyOnlinePromotion && { look: 'tag online', top: text('app.product.badge.onlyOnline') },
  megastore: (product, text) =>
    product.megaStorePromotion && { look: 'tag megastore', top: text('app.product.badge.megastore') },
  zelvopoints: ({ zelvoPointsPromotion }, text) => zelvoPointsPromotion && pointsBadge(zelvoPointsPromotion, text),
  wine_rating: ({ wineRatingBadge }) => wineRatingBadge && ratingMedal(wineRatingBadge),
  wine_selection: ({ wine, wineSelectionBadge: top }, text) =>
    wine && top && { look: 'medal award selection', top, bottom: text('app.general.selection') },
  winefair: ({ wine, productType }, text) =>
    wine && productType === ProductType.WINEFAIR && { look: 'medal fair', top: text('product.badge.winefair.text') },
  uvalia_club: ({ wine, uvaliaClubOfferBadge }, text) =>
    wine &&
    uvaliaClubOfferBadge && {
      look: 'medal club',
      top: text('uvalia.club.cluboffer'),
      bottom: text('uvalia.club.cluboffer.formembersonly'),
    },
};

/** The badges of those kinds that apply. The promotions share one place, which goes to the one listed last. */
export function badgesOf(product: Product, kinds: readonly ProductBadgeType[], text: Text): Badge[] {
  const badges = kinds.flatMap((kind) => RULES[kind](product, text) || []);
  const promotion = badges.findLast(({ look }) => look === PROMOTION);
  return badges.filter((badge) => badge.look !== PROMOTION || badge === promotion);
}

function pointsBadge({ type, amount }: ZelvopointsPromotion, text: Text): Badge | undefined {
  if (type === ZelvopointsPromotionType.PAYWITHZELVOCASH) {
    return { look: 'points cash', top: 'Zelvo', bottom: text('app.product.badge.zelvocash') };
  }
  if (!amount) return undefined;
  const top = type === ZelvopointsPromotionType.ZELVOPOINTSMULTIPLIER ? `${amount}x` : `+${amount}`;
  return { look: 'points', top, bottom: text('app.products.badges.zelvopoints') };
}

const METALS: Partial<Record<string, string>> = {
  'award--gold': 'gold',
  'gambero-rosso': 'gold',
  star: 'gold',
  'award--silver': 'silver',
};

function ratingMedal({ type, typeText, valueText, badgeIconClass = '' }: WineRatingBadge): Badge {
  const look = `medal award ${METALS[badgeIconClass] ?? 'plain'}`;
  const countUpTo = (most: number) => Math.max(0, Math.min(stringToNumber(valueText), most));

  switch (type) {
    case WineRatingBadgeType.STARTEXT:
      return { look, symbols: { kind: 'star', count: countUpTo(5) }, bottom: typeText };
    case WineRatingBadgeType.GLASTEXT:
      return { look, symbols: { kind: 'glass', count: countUpTo(3) }, bottom: typeText };
    case WineRatingBadgeType.GOLDTEXT:
    case WineRatingBadgeType.SILVERTEXT:
      // This fair wants its name above the medal's.
      if (typeText === 'Expovina') return { look, top: typeText, bottom: valueText };
      return { look, top: valueText, bottom: typeText };
    case WineRatingBadgeType.RATINGTEXT:
      return { look: `${look} score`, top: valueText, bottom: typeText };
    default:
      return { look };
  }
}

const stringToNumber = (text = '') => parseInt(text, 10) || 0;
