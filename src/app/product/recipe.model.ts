export interface RecipeTile {
  id: string;
  title: string;
  imageUrl?: string;
  /** In minutes. */
  preparationTime?: number;
}

export interface PreparationStep {
  stepTitle?: string;
  ingredients?: { quantity?: string; ingredient: string }[];
  paragraphs?: string[];
}

export interface Recipe {
  id: string;
  title: string;
  imageUrl?: string;
  /** A larger picture, for tablets. */
  imageZoomUrl?: string;
  activeTimeInMinutes?: number;
  /** In minutes. */
  durationTotal?: number;
  nutritional?: { key: string; value: string }[];
  servingAmount?: number;
  servingAmountType?: string;
  cookBakeWare?: string;
  preparationSteps?: PreparationStep[];
}
