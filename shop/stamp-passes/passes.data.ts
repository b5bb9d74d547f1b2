/*
 * Builds the list of stamp passes that the shop offers. Every entry goes through `pass`, which
 * fills in the common settings, and its levels go through `level`. The list is shared and holds no
 * customer's progress: that lives in a stamp book, whose cards refer to a pass by its code.
 * Counting walks the levels in order and adds up their lengths, so the numbers of a later level
 * start again from zero. The list order counts too, as it is the order in which passes are shown
 * and stamped.
 */
import { ChannelCode, ObjectiveCode } from '@app/coupons/coupons.model';
import { DspIconType, DspLevelDisplayType, DspType } from '@app/stamp-passes/stamp-passes.model';
import { translated } from '../catalogue/rows';
import { PRIZES } from './prizes.data';
import type { Goal, Level, Pass } from './stamp-passes.model';

/**
 * Short names for the table below. They are read from the enum at run time, so its import can't
 * become a type-only one. Mind the case: `Points` is a way of displaying a level, while `points`
 * in the next line is a prize.
 */
const { Points, PointsWithSublevels, ProgressBar, ProgressBarWithSublevels, TextOnly } = DspLevelDisplayType;
/**
 * The same prize object serves several passes: `picnic` is in BREAD, ORGANIC and FRUIT. An earned
 * reward keeps a reference to it as well, so changing a prize in place would change it in all of
 * them.
 */
const { cake, coffee, croissant, fiveFrancs, herbs, knife, pan, picnic, points, tasting, teddy } = PRIZES;

/**
 * Goals must be given in rising order, as the last one is taken for the length of the level. For
 * COFFEE, `[5, croissant], [10, coffee]` is one level of 10 with a prize halfway. ORGANIC has
 * three levels of 5, 15 and 20 instead, so its prizes are due at 5, 20 and 40 stamps in total.
 * Without goals a level has length 0, and a pass whose lengths add up to 0 counts as complete from
 * the start.
 */
const level = (displayType: DspLevelDisplayType, ...goals: Goal[]): Level => ({ displayType, goals });

/**
 * `daysLeft` and `levels` have no sensible default, so the compiler asks for them in every entry.
 * Whatever else a pass has may be given to override a default.
 */
type Details = Pick<Pass, 'daysLeft' | 'levels'> & Partial<Pass>;

/**
 * The details are spread last, so they win over the defaults. They replace a value as a whole: the
 * `channels` of LUNCH take the place of both default channels and are not added to them. Each text
 * holds German, French, Italian and English in this order, parted by bars. The code has to be
 * unique, since cards, gained stamps and the routes find a pass by it.
 */
const pass = (code: string, emoji: string, title: string, description: string, details: Details): Pass => ({
  code,
  emoji,
  title: translated(title),
  description: translated(description),
  counts: 'stamps',
  type: DspType.Default,
  iconType: DspIconType.None,
  channels: [ChannelCode.Supermarket, ChannelCode.Online],
  objective: ObjectiveCode.ZZL,
  ...details,
});

/** In the order of their relevance. */
// prettier-ignore
export const PASSES: Pass[] = [
  pass('COFFEE', '☕', 'Kaffeepass | Carte café | Tessera caffè | Coffee pass',
    'Eine Marke für jede Packung Kaffee oder Tee | Un timbre par paquet de café ou de thé | Un bollino per ogni confezione di caffè o tè | One stamp for every pack of coffee or tea',
    { daysLeft: 47, categoryId: 'm_0200', iconType: DspIconType.Gift, levels: [level(PointsWithSublevels, [5, croissant], [10, coffee])] }),
  pass('BREAD', '🍞', 'Brotliebhaber | Amateurs de pain | Amanti del pane | Bread lovers',
    'Jeder Franken für Brot und Backwaren zählt | Chaque franc dépensé en boulangerie compte | Ogni franco speso in panetteria conta | Every franc spent on baked goods counts',
    { daysLeft: 4, categoryId: 'm_0120', counts: 'francs', iconType: DspIconType.Trophy, levels: [level(ProgressBarWithSublevels, [30, knife], [70, cake], [100, picnic])] }),
  pass('ORGANIC', '🌿', 'Bio-Sammelpass | Carte de collecte bio | Tessera bollini bio | Organic stamp pass',
    'Eine Marke für jedes Bio-Produkt | Un timbre par produit bio | Un bollino per ogni prodotto bio | One stamp for every organic product',
    { daysLeft: 78, trait: 'organic', levels: [level(PointsWithSublevels, [5, herbs]), level(PointsWithSublevels, [15, points]), level(PointsWithSublevels, [20, picnic])] }),
  pass('KITCHEN', '🍳', 'Küchenhelden | Héros de la cuisine | Eroi della cucina | Kitchen heroes',
    'Jeder Einkauf bringt dich der Kollektion von Cucinetta näher | Chaque achat vous rapproche de la collection Cucinetta | Ogni spesa ti avvicina alla collezione Cucinetta | Every shop takes you closer to the Cucinetta collection',
    { daysLeft: 62, counts: 'francs', type: DspType.Trophy, iconType: DspIconType.Trophy, isNew: true, levels: [level(ProgressBar, [150, pan]), level(ProgressBar, [300, knife])] }),
  pass('WINE', '🍷', 'Weinreise | Voyage œnologique | Viaggio nel vino | Wine journey',
    'Zwölf Flaschen führen zur Degustation | Douze bouteilles mènent à la dégustation | Dodici bottiglie portano alla degustazione | Twelve bottles lead to a tasting',
    { daysLeft: 120, categoryId: 'm_2508', objective: ObjectiveCode.ZUA, iconType: DspIconType.Gift, levels: [level(TextOnly, [6, fiveFrancs]), level(TextOnly, [6, tasting])] }),
  pass('BABY', '🧸', 'Bärenpass | Carte nounours | Tessera orsetto | Teddy pass',
    'Eine Marke für jeden Artikel aus Baby & Kind | Un timbre par article Bébé et enfant | Un bollino per ogni articolo per bebè e bambini | One stamp for every baby and child product',
    { daysLeft: 33, categoryId: 'm_0368', objective: ObjectiveCode.ZKFL, levels: [level(Points, [8, teddy])] }),
  pass('CHEESE', '🧀', 'Käsewochen | Semaines du fromage | Settimane del formaggio | Cheese weeks',
    'Drei Stück Käse, ein Bon | Trois fromages, un bon | Tre formaggi, un buono | Three cheeses, one coupon',
    { daysLeft: 0, categoryId: 'm_0170', levels: [level(Points, [3, fiveFrancs])] }),
  pass('CHOCOLATE', '🍫', 'Schoggipass | Carte chocolat | Tessera cioccolato | Chocolate pass',
    'Eine Marke für jede Schokolade | Un timbre par paquet de chocolat | Un bollino per ogni confezione di cioccolato | One stamp for every pack of chocolate',
    { daysLeft: 21, categoryId: 'm_0151', levels: [level(Points, [6, points])] }),
  pass('FRUIT', '🍓', 'Vitaminpass | Carte vitamines | Tessera vitamine | Vitamin pass',
    'Eine Marke für jeden Artikel aus dem Früchteregal | Un timbre par article du rayon fruits | Un bollino per ogni articolo del reparto frutta | One stamp for every item from the fruit aisle',
    { daysLeft: 12, categoryId: 'm_0101', iconType: DspIconType.Trophy, levels: [level(Points, [10, picnic])] }),
  pass('LUNCH', '🥗', 'Mittagspass | Carte déjeuner | Tessera pranzo | Lunch pass',
    'Eine Marke für jedes Tagesmenü | Un timbre par menu du jour | Un bollino per ogni menù del giorno | One stamp for every dish of the day',
    { daysLeft: 55, channels: ['RESTAURANT', 'TAKEAWAY'], levels: [level(PointsWithSublevels, [10, coffee])] }),
  pass('BISCUITS', '🍪', 'Guetzlipass | Carte biscuits | Tessera biscotti | Biscuit pass',
    'Eine Marke für jede Packung Guetzli | Un timbre par paquet de biscuits | Un bollino per ogni pacco di biscotti | One stamp for every pack of biscuits',
    { daysLeft: -9, categoryId: 'm_0152', levels: [level(Points, [10, pan])] }),
  pass('ICE', '🍨', 'Glacepass | Carte glaces | Tessera gelati | Ice cream pass',
    'Eine Marke für jede Glace | Un timbre par glace | Un bollino per ogni gelato | One stamp for every ice cream',
    { daysLeft: -20, categoryId: 'm_0180', isStopped: true, levels: [level(Points, [10, coffee])] }),
];
