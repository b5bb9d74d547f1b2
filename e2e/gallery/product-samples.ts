import type { Price, Product, ProductImage } from '@app/product/product.model';

const francs = (value: number): Price => ({ value, currencyIso: 'CHF', formattedValue: value.toFixed(2) });
const emojiUrl = (emoji: string) => `/img/emoji/${emoji.codePointAt(0)?.toString(16)}.webp`;
const pictures = (...emojis: string[]) =>
  emojis.map((emoji): ProductImage => ({ usedFor: 'medium', url: emojiUrl(emoji) }));

const reduced = (price: number, before: number, text: string) => ({
  price: francs(price),
  originalPrice: francs(before),
  listPromotions: [text],
});

const product = (code: string, emoji: string, title: string, fields: Partial<Product> = {}): Product => ({
  code,
  title,
  images: pictures(emoji),
  originText: 'Schweiz, Thurgau',
  content: '500',
  contentUnit: 'g',
  price: francs(4.2),
  basePrice: francs(0.84),
  baseCapacity: 100,
  basePriceUnit: 'g',
  averageRating: 4.4,
  numberOfRatings: 218,
  available: true,
  ...fields,
});

const wine = (code: string, title: string, fields: Partial<Product>) =>
  product(code, '🍷', title, { wine: true, content: '75', contentUnit: 'cl', price: francs(24.5), ...fields });

const bundle = (code: string, emoji: string, title: string, fields: Partial<Product>) =>
  product(code, emoji, title, {
    admBundle: true,
    admBundleCategoryCode: 'm_1011',
    content: '',
    basePrice: undefined,
    ...fields,
  });

export const DECORATED_WINE = wine('w1', 'Barolo Riserva DOCG 2018', {
  productType: 'WINEFAIR',
  multipackActive: true,
  uvaliaClubOfferBadge: true,
  weekPromotion: true,
  onlyOnlinePromotion: true,
  zelvoPointsPromotion: { type: 'ZELVOPOINTSBONUS', amount: 1500 },
  wineSelectionBadge: 'Uvalia',
  wineRatingBadge: { type: 'RATINGTEXT', valueText: '94', typeText: 'Punkte', badgeIconClass: 'award--gold' },
  expertReview: { headline: 'Gross, ruhig und lang', alias: 'Lena Roth', expertImage: { url: emojiUrl('👩') } },
});

/** Between them they have every badge, promotion and notice. */
export const PRODUCTS: Product[] = [
  product('1001', '🍓', 'Erdbeeren aus Schweizer Ernte', {
    ...reduced(3.95, 5.95, '33% Rabatt'),
    flags: [{ type: 'REGIONAL', text: 'Regional' }],
  }),
  product('1101', '🍐', 'Williams-Christ-Birnen', {
    available: false,
    reasonNotAvailable: 'OUT_OF_STOCK',
    hasSimilarProducts: true,
  }),
  product('1003', '🍎', 'Gala-Äpfel'),
  product('p4', '🍫', 'Vollmilchschokolade mit Haselnüssen', {
    zelvoPointsPromotion: { type: 'ZELVOPOINTSMULTIPLIER', amount: 20 },
    newProduct: true,
    glutenFree: true,
    vegetarian: true,
  }),
  product('p5', '🧀', 'Préparation pour fondue moitié-moitié au Gruyère AOP et au Vacherin fribourgeois AOP', {
    ...reduced(13.95, 19.95, '30% de rabais dès 2 pièces'),
    originText: 'Suisse, Préalpes fribourgeoises et Pays-d’Enhaut',
    weekPromotion: true,
    onlyOnlinePromotion: true,
    megaStorePromotion: true,
    zelvoPointsPromotion: { type: 'ZELVOPOINTSBONUS', amount: 100 },
    lactoseFree: true,
    mustBeCooled: true,
    deliveryRestrictionMessages: ['Nicht an Abholstationen lieferbar.'],
  }),
  product('p6', '🍨', 'Glace Vanille', {
    price: francs(0),
    weekendPromotion: true,
    vegan: true,
    mustBeRefrigerated: true,
  }),
  product('p7', '☕', 'Kaffeebohnen', { gradualPromotion: ['ab 2: 10%', 'ab 4: 20%'] }),
  product('p8', '🥩', 'Rindsentrecôte', {
    butcherHitPromotion: true,
    listPromotions: ['Aktion'],
    basePrice: francs(6.95),
  }),
  product('p9', '🐟', 'Forelle, ganz', { shopInShopType: 'FISHCORNER', hasShopInShopConfig: true }),
  product('p10', '🥕', 'Gemüsekiste', {
    shopInShopType: 'FARMERS_MARKET',
    boxPortions: '6',
    boxContentListView: '7 Sorten',
  }),
  product('p11', '💡', 'LED-Lampe E27', {
    ...reduced(129, 159, 'Black Friday'),
    blackFridayPromotion: true,
    energyEfficiencyClass: 'D',
    energyEfficiencyClassColor: '#fff200',
    energyEfficiencyImage: { url: emojiUrl('⚡') },
  }),
  product('p12', '🍳', 'Bratpfanne', {
    showTrophyMessage: true,
    zelvoPointsPromotion: { type: 'PAYWITHZELVOCASH', amount: 1 },
  }),
  product('p13', '', 'Ohne Bild', { images: [], numberOfRatings: 0, averageRating: 0, isRetailOnlyProduct: true }),
  DECORATED_WINE,
  wine('w2', 'Fendant du Valais AOC', {
    smallBottle: true,
    flags: [{ type: 'WINE_LABEL', text: 'Bio' }],
    wineRatingBadge: { type: 'STARTEXT', valueText: '4', typeText: 'Weinführer', badgeIconClass: 'star' },
    tastingNotes: `<b>Frisch</b> und mineralisch. ${'Noten von Lindenblüten und Birne. '.repeat(8)}`,
  }),
  wine('w3', 'Chianti Classico', {
    productType: 'WINEFAIR',
    available: false,
    wineRatingBadge: { type: 'GLASTEXT', valueText: '3', typeText: 'Guida', badgeIconClass: 'award--silver' },
  }),
  bundle('b1', '🍝', 'Alle Teigwaren', {
    admPromotionType: 'bundle',
    listPromotions: ['2 für 1'],
    admBundleDetailInfo: 'Gilt bis Sonntag.',
  }),
  bundle('b2', '🧴', 'Alle Waschmittel', { admPromotionType: 'megastore', listPromotions: ['40%'] }),
];

export const WITH_MEDIA = product('4041', '🫖', 'Wasserkocher', {
  images: pictures('🫖', '🍵'),
  has360Image: true,
  videos: [
    { provider: 'VEMO', id: 'kettle', thumbnails: pictures('☕') },
    { provider: 'YOUTUBE', id: 'kettle-at-work', thumbnails: pictures('🔥') },
    { provider: 'VIMEO', id: '4041', thumbnails: pictures('💧') },
  ],
});
