import { type Product, ProductType, UsedForEnum } from '@app/product/product.model';
import type { Language } from '@app/shell/i18n/i18n.model';
import type { FastifyRequest } from 'fastify';
import { cartFields } from '../cart/carts';
import { say } from '../core/language';
import { languageOf, originOf } from '../core/request';
import { emojiUrl } from '../pictures/art';
import { counterFields } from '../counters/counters';
import { couponFields } from '../coupons/discounts';
import { ENERGY_COLOURS, energyLabelUrl } from '../pictures/energy-label';
import { ratingFields } from '../product-details/reviews';
import { availabilityFields, isAvailable, isPlaceholder } from './availability';
import { pathTo } from './catalogue';
import type { Article, Unit } from './catalogue.model';
import { toPrice } from './pricing';
import { promotionFields } from './promotions';
import { similarTo } from './recommendations';

type Addition = (article: Article, request: FastifyRequest) => Partial<Product>;

/** What other features add to a product wherever it appears, such as the customer's coupons for it. */
const ADDITIONS: Addition[] = [ratingFields, cartFields, couponFields, counterFields];

const PIECES = say('Stk.', 'pce', 'pz.', 'pc.');
const FLAGS = [
  ['regional', 'REGIONAL', say('Regional', 'Régional', 'Regionale', 'Local')],
  ['fairTrade', 'FAIR_TRADE', say('Fairer Handel', 'Commerce équitable', 'Commercio equo', 'Fair trade')],
] as const;
/** Each names a picture, which is made from the name. */
const WINE_LABELS = {
  bio: say('Bio', 'Bio', 'Bio', 'Organic'),
  raritaeten: say('Raritäten', 'Raretés', 'Rarità', 'Rarities'),
};
const NEW_VINTAGE = say('Neuer Jahrgang', 'Nouveau millésime', 'Nuova annata', 'New vintage');

/** The quantity that a unit price refers to, and how many of it make one unit of content. */
const BASE_QUANTITIES: Record<Unit, [capacity: number, unit: Unit, inOneUnit: number]> = {
  g: [100, 'g', 0.01],
  kg: [100, 'g', 10],
  ml: [100, 'ml', 0.01],
  cl: [10, 'cl', 0.1],
  l: [1, 'l', 1],
  piece: [1, 'piece', 1],
};

const unitText = (unit: Unit, language: Language) => (unit === 'piece' ? PIECES[language] : unit);

export const contentText = ({ content: [amount, unit] }: Article, language: Language) =>
  `${amount} ${unitText(unit, language)}`;

/** The article as the app gets it in every list, cart and order, in the language of the request. */
export function toProduct(article: Article, request: FastifyRequest): Product {
  const { store } = request.server;
  const language = languageOf(request);
  const product: Product = {
    code: article.code,
    title: article.title[language],
    originText: article.bundle ? undefined : [article.brand, article.origin[language]].filter(Boolean).join(', '),
    productType: typeOf(article),
    primaryCategory: article.categoryId ? { id: article.categoryId } : undefined,
    // Analytics counts a product under one name, whichever language its buyer reads.
    titleForTracking: article.title.de,
    categoryPathForTracking: pathTo(store, article.categoryId)
      .map(({ name }) => name.de)
      .join('/'),
    hasSimilarProducts: isAvailable(article) ? undefined : similarTo(store, article).length > 0,
    deliveryRestrictionMessages: article.deliveryRestriction && [article.deliveryRestriction[language]],
    ...availabilityFields(article),
    ...promotionFields(article, language),
    ...priceFields(article, language),
    ...packFields(article, language),
    ...markFields(article, language),
    ...energyFields(article, request),
    ...mediaFields(article),
    ...wineFields(article, language),
  };
  for (const addition of ADDITIONS) Object.assign(product, addition(article, request));
  return product;
}

function typeOf(article: Article): ProductType | undefined {
  if (article.unlisted) return ProductType.PIM;
  if (article.wineFair) return ProductType.WINEFAIR;
  if (article.catering) return ProductType.CATERING;
  return isPlaceholder(article) ? ProductType.DUMMYPRODUCT : undefined;
}

function priceFields({ price, originalPrice, content: [amount, unit], bundle }: Article, language: Language) {
  const prices = { price: toPrice(price), originalPrice: originalPrice ? toPrice(originalPrice) : undefined };
  if (bundle) return prices;
  const [baseCapacity, baseUnit, inOneUnit] = BASE_QUANTITIES[unit];
  const isSinglePiece = unit === 'piece' && amount === 1;
  return {
    ...prices,
    content: String(amount),
    contentUnit: unitText(unit, language),
    netCapacity: amount,
    basePrice: isSinglePiece ? undefined : toPrice(Math.round(price / (amount * inOneUnit))),
    baseCapacity,
    basePriceUnit: unitText(baseUnit, language),
  };
}

function packFields(article: Article, language: Language): Partial<Product> {
  return {
    amountToAdd: article.packSize,
    multipackActive: article.packSize ? true : undefined,
    subscriptionProduct: article.subscription,
    gift: article.gift,
    shopInShopType: article.shopInShop,
    boxPortions: article.box?.portions,
    boxContentListView: article.box?.contents[language],
  };
}

function markFields(article: Article, language: Language): Partial<Product> {
  const flags = FLAGS.filter(([trait]) => article[trait]).map(([, type, text]) => ({ type, text: text[language] }));
  const wineFlags = [
    ...(article.wine?.label ? [{ type: 'WINE_LABEL', text: WINE_LABELS[article.wine.label][language] }] : []),
    ...(article.wine && article.isNew ? [{ type: 'NOVELTY', text: NEW_VINTAGE[language] }] : []),
  ];
  return {
    newProduct: article.isNew,
    flags: [...wineFlags, ...flags],
    mustBeCooled: article.chilled,
    mustBeRefrigerated: article.frozen,
    lactoseFree: article.lactoseFree,
    glutenFree: article.glutenFree,
    vegan: article.vegan,
    vegetarian: article.vegetarian,
  };
}

function energyFields({ energyClass }: Article, request: FastifyRequest): Partial<Product> {
  if (!energyClass) return {};
  return {
    energyEfficiencyClass: energyClass,
    energyEfficiencyClassColor: ENERGY_COLOURS[energyClass],
    energyEfficiencyImage: { url: originOf(request) + energyLabelUrl(energyClass) },
  };
}

function mediaFields({ emoji, moreEmojis = [], video, has360Image }: Article): Partial<Product> {
  const inAllSizes = (shown: string) =>
    Object.values(UsedForEnum).map((usedFor) => ({ usedFor, url: emojiUrl(shown) }));
  return {
    images: [emoji, ...moreEmojis].flatMap(inAllSizes),
    videos: video && [{ ...video, thumbnails: inAllSizes(emoji) }],
    has360Image,
  };
}

function wineFields({ wine, clubOnly, content: [amount, unit] }: Article, language: Language): Partial<Product> {
  // The details page shows nutrition and product information only where this is false, not where it is missing.
  if (!wine) return { wine: false };
  const { expert } = wine;
  return {
    wine: true,
    smallBottle: unit === 'cl' && amount < 50,
    uvaliaClubOfferBadge: clubOnly,
    wineRatingBadge: wine.rating,
    wineSelectionBadge: wine.selection,
    tastingNotes: wine.tastingNotes?.[language],
    specialInformations: wine.specialInformation?.[language],
    expertReview: expert && {
      alias: expert.alias,
      headline: expert.headline[language],
      expertImage: { url: emojiUrl(expert.emoji) },
    },
  };
}
