/*
 * What the fresh counters offer and what the customer has chosen. The server works out all of it. Weights are in
 * grams, thicknesses in millimetres, and a list "per quantity" has one element for each portion.
 */

/** A weight or thickness on offer. All steps of one record have one type, so that they compare by equality. */
export type Step = number | string;

export const NO_MARINADE = 'none';

export const FishType = { GANZ: 'GANZ', MEERESFRUECHTE: 'MEERESFRUECHTE', FILET: 'FILET' } as const;
export type FishType = keyof typeof FishType;

export const FishSize = { Small: 'RATHER_SMALL', Large: 'RATHER_LARGE' } as const;
export type FishSize = (typeof FishSize)[keyof typeof FishSize];

/** The customer's choice at a counter. Carts and lists pass it on unchanged. */
export interface CounterConfig {
  /** The number of portions or pieces. */
  quantity: number;
  totalWeight?: number;
}

export interface BeefCornerConfig extends CounterConfig {
  /** Delivered in one piece, not divided into portions. */
  whole?: boolean;
  weightPerQuantity?: Step[];
  thicknessPerQuantity?: Step[];
  marinadePerQuantity?: string[];
  /** The code of the marinade that all portions share. */
  marinade?: string;
  averageThickness?: Step;
}

export interface CheeseCornerConfig extends CounterConfig {
  /** A half wheel, not slices. */
  whole?: boolean;
  weightPerQuantity?: Step[];
  averageThickness?: Step;
}

export interface FishCornerConfig extends CounterConfig {
  size?: FishSize;
}

export interface CounterData<Config = CounterConfig> {
  config: Config;
  maxQuantity?: number;
  /** With its currency. */
  calculatedPrice?: string;
}

/** Meat and cheese are cut to order. */
interface Cutting {
  weightValues?: Step[];
  thicknessValues?: Step[];
  /** For display. Its elements may already end with the unit. */
  resumedWeightInfo?: Step[];
  showThicknessSelector?: boolean;
  /** Only in a request: the weights to apply. */
  newWeightPerQuantity?: Step[];
}

export interface BeefCornerMarinade {
  code: string;
  name: string;
}

export interface BeefCornerData extends CounterData<BeefCornerConfig>, Cutting {
  /** Without the choice of none. */
  marinades?: BeefCornerMarinade[];
  resumedThicknessInfo?: Step[];
  resumedMarinadeInfo?: string[];
  showWholeSelector?: boolean;
  showWeightSelector?: boolean;
  showMarinades?: boolean;
  /** Weights and marinades may differ from portion to portion. */
  showIndividualWeightSelector?: boolean;
  /** Only in a request. */
  newMarinadePerQuantity?: string[];
  newThicknessPerQuantity?: Step[];
}

export interface CheeseCornerData extends CounterData<CheeseCornerConfig>, Cutting {
  averageWeightPerQuantity?: Step;
  /** For one portion. */
  recommendedWeight?: number;
  showFormatSelector?: boolean;
  showNumberOfPortionsSelector?: boolean;
}

export interface FishCornerData extends CounterData<FishCornerConfig> {
  fishType?: FishType;
  /** One fish, one fillet or one unit of seafood. */
  weightPerQuantity?: number;
  /** A small fish weighs from the lower bound to the medium, a large one from there to the upper bound. */
  weightPerQuantityLowerBound?: number;
  weightPerQuantityMedium?: number;
  weightPerQuantityUpperBound?: number;
  /** What the whole fish give. */
  numberOfPortions?: number;
  numberOfPortionsLowerBound?: number;
  numberOfPortionsUpperBound?: number;
  weightPerPortion?: number;
  totalWeightLowerBound?: number;
  totalWeightUpperBound?: number;
}
