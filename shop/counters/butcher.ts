/*
 * Decides what portions of meat can look like and how a change to them takes effect. `fit` turns a
 * wish into a full configuration with a list each for weight, thickness and marinade, and
 * `describe` tells the app what to offer for it. The functions in `changes` return just the fields
 * to replace. The route lays these over the current configuration and runs `fit` again, which
 * fills gaps and works out the summary fields.
 */
import { type BeefCornerData, NO_MARINADE } from '@app/product/counter.model';
import { badRequest } from '../core/errors';
import { type Localized, say } from '../core/language';
import { sum } from '../core/sum';
import type { Config, Counter } from './counters.model';
import {
  atPosition,
  fitPortions,
  forAll,
  individually,
  isTrue,
  oneStepOn,
  shared,
  stepsFrom,
  usualWeight,
} from './portions';

const WEIGHTS = stepsFrom(100, 500, 25);
/**
 * The path `thickness/:value` names a position in this list, not a thickness: 0 stands for 10.
 */
const THICKNESSES = stepsFrom(10, 50, 5);
const USUAL_THICKNESS = 25;

const MARINADES: Record<string, Localized> = {
  [NO_MARINADE]: say('Keine', 'Aucune', 'Nessuna', 'None'),
  garlic: say('Knoblauch', 'Ail', 'Aglio', 'Garlic'),
  pepper: say('Pfeffer', 'Poivre', 'Pepe', 'Pepper'),
  spicy: say('Pikant', 'Piquante', 'Piccante', 'Spicy'),
};
const MARINADE_CODES = Object.keys(MARINADES);

/** Where the portions differ, they all go back to the usual value, for which an empty list stands. */
const onlyShared = <T>(values: T[] = []) => (shared(values) === undefined ? [] : values);

/**
 * Laid over a configuration, this drops weights that differ: [200, 300] becomes [], which `fit`
 * fills with the usual weight, while [300, 300] stays.
 */
const withoutIndividualWeights = ({ weightPerQuantity }: Config) => ({
  weightPerQuantity: onlyShared(weightPerQuantity),
});

export const BUTCHER: Counter = {
  segment: 'beefcorner',
  configField: 'beefCornerConfig',
  dataField: 'beefCornerData',
  maxQuantity: () => 12,

  fit(article, wish, quantity) {
    const weights = fitPortions(wish.weightPerQuantity, quantity, WEIGHTS, usualWeight(article));
    const thicknesses = fitPortions(wish.thicknessPerQuantity, quantity, THICKNESSES, USUAL_THICKNESS);
    const marinades = fitPortions(wish.marinadePerQuantity, quantity, MARINADE_CODES, NO_MARINADE);
    // The last three fields come from the fitted lists, not from the wish, so they cannot
    // contradict the portions: weights of 200 and 300 total 500. `averageThickness` is no mean:
    // portions of 10 and 20 have no shared value and report 25.
    return {
      quantity,
      whole: wish.whole === true,
      weightPerQuantity: weights,
      thicknessPerQuantity: thicknesses,
      marinadePerQuantity: marinades,
      marinade: shared(marinades) ?? NO_MARINADE,
      averageThickness: shared(thicknesses) ?? USUAL_THICKNESS,
      totalWeight: sum(weights, Number),
    };
  },

  describe(_article, config, language): Omit<BeefCornerData, 'config'> {
    // The fallback to the code matters for the type only as long as `fit` has let through known
    // marinades.
    const nameOf = (code: string) => MARINADES[code]?.[language] ?? code;
    return {
      weightValues: WEIGHTS,
      thicknessValues: THICKNESSES,
      marinades: MARINADE_CODES.filter((code) => code !== NO_MARINADE).map((code) => ({ code, name: nameOf(code) })),
      resumedWeightInfo: config.weightPerQuantity,
      resumedThicknessInfo: config.thicknessPerQuantity,
      resumedMarinadeInfo: config.marinadePerQuantity?.map(nameOf),
      showWholeSelector: true,
      showWeightSelector: true,
      showThicknessSelector: !config.whole,
      showMarinades: true,
      showIndividualWeightSelector: !config.whole,
    };
  },

  changes: {
    'weight/:value': (request) => oneStepOn(WEIGHTS, request),

    'thickness/:value': ({ config, value }) => ({
      ...withoutIndividualWeights(config),
      thicknessPerQuantity: forAll(config.quantity, atPosition(THICKNESSES, value)),
    }),

    'cut/:value': ({ config, value }) => ({
      whole: !isTrue(value),
      ...withoutIndividualWeights(config),
      thicknessPerQuantity: onlyShared(config.thicknessPerQuantity),
      marinadePerQuantity: onlyShared(config.marinadePerQuantity),
    }),

    'marinade/:value': ({ config, value = '' }) => {
      // Looks in the list of own keys, because `MARINADES` itself would also answer to inherited
      // names such as "constructor".
      if (!MARINADE_CODES.includes(value)) throw badRequest('The butcher has no such marinade.');
      return { marinadePerQuantity: forAll(config.quantity, value) };
    },

    'individual-weight': (request) => ({ weightPerQuantity: individually('newWeightPerQuantity', WEIGHTS, request) }),

    'individual-thickness': (request) => ({
      ...withoutIndividualWeights(request.config),
      thicknessPerQuantity: individually('newThicknessPerQuantity', THICKNESSES, request),
    }),

    'individual-marinade': (request) => ({
      marinadePerQuantity: individually('newMarinadePerQuantity', MARINADE_CODES, request),
    }),
  },
};
