import { type FishCornerData, FishSize, FishType } from '@app/product/counter.model';
import type { Article } from '../catalogue/catalogue.model';
import type { Config, Counter } from './counters.model';
import { pick, usualWeight } from './portions';

/** A size class reaches this far to both sides of its mean weight. */
const SPREAD = 50;
const PORTIONS_OF_ONE_FISH = 2;

const isWhole = ({ fishType }: Article) => fishType === FishType.GANZ;

/** The article's own weight is the mean of the small ones. */
const weightOfOne = (article: Article, size?: FishSize) =>
  usualWeight(article) + (size === FishSize.Large ? 2 * SPREAD : 0);

function describeWholeFish(article: Article, { quantity, size, totalWeight }: Config): Omit<FishCornerData, 'config'> {
  const medium = usualWeight(article) + SPREAD;
  return {
    weightPerQuantityLowerBound: medium - 2 * SPREAD,
    weightPerQuantityMedium: medium,
    weightPerQuantityUpperBound: medium + 2 * SPREAD,
    numberOfPortions: quantity * PORTIONS_OF_ONE_FISH,
    numberOfPortionsLowerBound: quantity,
    numberOfPortionsUpperBound: quantity * PORTIONS_OF_ONE_FISH,
    weightPerPortion: Math.round(weightOfOne(article, size) / PORTIONS_OF_ONE_FISH),
    totalWeightLowerBound: totalWeight - quantity * SPREAD,
    totalWeightUpperBound: totalWeight + quantity * SPREAD,
  };
}

export const FISH: Counter = {
  segment: 'fishcorner',
  configField: 'fishCornerConfig',
  dataField: 'fishCornerData',
  maxQuantity: ({ fishType }) => (fishType === FishType.MEERESFRUECHTE ? 4 : 10),

  fit(article, wish, quantity) {
    const size = isWhole(article) && wish.size === FishSize.Large ? FishSize.Large : FishSize.Small;
    return { quantity, size, totalWeight: quantity * weightOfOne(article, size) };
  },

  describe: (article, config): Omit<FishCornerData, 'config'> => ({
    fishType: article.fishType,
    weightPerQuantity: weightOfOne(article, config.size),
    ...(isWhole(article) && describeWholeFish(article, config)),
  }),

  changes: {
    'size/:value': ({ value }) => ({ size: pick({ small: FishSize.Small, big: FishSize.Large }, value) }),
  },
};
