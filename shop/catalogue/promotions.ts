import { type Product, type ZelvopointsPromotion, ZelvopointsPromotionType } from '@app/product/product.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import { type Localized, say } from '../core/language';
import type { Article, QuantityDiscount } from './catalogue.model';
import { percentOff } from './pricing';

const FREE = say('Gratis', 'Gratuit', 'Gratis', 'Free');
const DISCLAIMER = {
  productDetail: say(
    'Die Aktion gilt, solange der Vorrat reicht.',
    'Action valable dans la limite des stocks disponibles.',
    'Promozione valida fino a esaurimento scorte.',
    'Offer valid while stocks last.',
  ),
  storeFinder: say(
    'Nicht jede Filiale führt alle Aktionen.',
    'Certaines actions ne sont pas proposées dans tous les magasins.',
    'Non tutti i negozi propongono tutte le promozioni.',
    'Not every store carries every offer.',
  ),
};

const reductionText = (percent: number) =>
  say(`${percent}% Rabatt`, `${percent}% de rabais`, `${percent}% di sconto`, `${percent}% off`);

export const stepText = ({ from, percent }: QuantityDiscount) =>
  say(
    `${percent}% ab ${from} Stück`,
    `${percent}% dès ${from} pièces`,
    `${percent}% da ${from} pezzi`,
    `${percent}% off ${from} or more`,
  );

/** The tag above the price. */
export function promotionText(article: Article): Localized | undefined {
  const [firstStep] = article.quantityDiscounts ?? [];
  if (article.bundle) return article.bundle.label;
  if (article.originalPrice) return article.price ? reductionText(percentOff(article)) : FREE;
  return firstStep && stepText(firstStep);
}

function pointsPromotion({ points }: Article): ZelvopointsPromotion | undefined {
  if (!points) return undefined;
  if ('bonus' in points) return { type: ZelvopointsPromotionType.ZELVOPOINTSBONUS, amount: points.bonus };
  if ('times' in points) return { type: ZelvopointsPromotionType.ZELVOPOINTSMULTIPLIER, amount: points.times };
  return { type: ZelvopointsPromotionType.PAYWITHZELVOCASH };
}

export function promotionFields(article: Article, language: Language): Partial<Product> {
  const { campaign, bundle, quantityDiscounts = [] } = article;
  const text = promotionText(article)?.[language];
  return {
    ...(text && {
      listPromotions: [text],
      selectedPromotion: { text },
      promotionDisclaimer: {
        productDetail: DISCLAIMER.productDetail[language],
        storeFinder: DISCLAIMER.storeFinder[language],
      },
    }),
    ...(campaign && { [`${campaign}Promotion` satisfies keyof Product]: true }),
    // A single step is said in full by the tag.
    ...(quantityDiscounts.length > 1 && {
      gradualPromotion: quantityDiscounts.map((step) => stepText(step)[language]),
    }),
    ...(bundle && {
      admBundle: true,
      admPromotionType: bundle.type,
      admBundleCategoryCode: bundle.categoryId,
      admBundleDetailInfo: bundle.details?.[language],
    }),
    zelvoPointsPromotion: pointsPromotion(article),
    onlyOnlinePromotion: article.onlineOnly,
    showTrophyMessage: article.trophy,
  };
}
