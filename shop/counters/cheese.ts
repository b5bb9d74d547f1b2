/*
 * Configures cheese either as portions or as half wheels. `fit` gives the portions a weight each
 * but one thickness for all, and `whole` decides which weight the price rests on. The functions in
 * `changes` return partial wishes, which the route merges into the current configuration and fits
 * again.
 */
import type { CheeseCornerData } from '@app/product/counter.model';
import { sum } from '../core/sum';
import type { Counter } from './counters.model';
import {
  atPosition,
  findIn,
  fitPortions,
  individually,
  isTrue,
  oneStepOn,
  shared,
  stepsFrom,
  usualWeight,
} from './portions';

const WEIGHTS = stepsFrom(100, 500, 50);
const THICKNESSES = stepsFrom(3, 8, 1);
const USUAL_THICKNESS = 5;
const HALF_WHEEL = 2500;

export const CHEESE: Counter = {
  segment: 'cheesecorner',
  configField: 'cheeseCornerConfig',
  dataField: 'cheeseCornerData',
  maxQuantity: () => 12,

  fit(article, wish, quantity) {
    const whole = wish.whole === true;
    const weights = fitPortions(wish.weightPerQuantity, quantity, WEIGHTS, usualWeight(article));
    // Half wheels leave the portion weights out of the total: one counts 2500, while two portions
    // of 200 count 400. The weights are still filled in, ready for a switch back to portions.
    return {
      quantity,
      whole,
      weightPerQuantity: weights,
      averageThickness: findIn(THICKNESSES, wish.averageThickness) ?? USUAL_THICKNESS,
      totalWeight: whole ? quantity * HALF_WHEEL : sum(weights, Number),
    };
  },

  // Portions that differ have no shared weight, so the usual one is reported as their average.
  describe: (article, { weightPerQuantity }): Omit<CheeseCornerData, 'config'> => ({
    weightValues: WEIGHTS,
    thicknessValues: THICKNESSES,
    averageWeightPerQuantity: shared(weightPerQuantity) ?? usualWeight(article),
    recommendedWeight: usualWeight(article),
    resumedWeightInfo: weightPerQuantity?.map((weight) => `${weight}g`),
    showFormatSelector: true,
    showNumberOfPortionsSelector: true,
    showThicknessSelector: true,
  }),

  changes: {
    'weight/:value': (request) => oneStepOn(WEIGHTS, request),
    'thickness/:value': ({ value }) => ({ averageThickness: atPosition(THICKNESSES, value) }),
    // Six portions must not become six half wheels.
    'whole/:value': ({ config, value }) =>
      isTrue(value) === config.whole ? {} : { whole: isTrue(value), quantity: 1 },
    'individual-weight': (request) => ({ weightPerQuantity: individually('newWeightPerQuantity', WEIGHTS, request) }),
  },
};
