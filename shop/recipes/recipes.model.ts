/** Texts hold their four languages, as `translated` reads them. */
export interface Dish {
  id: string;
  title: string;
  emoji: string;
  /** The colour of the picture's tablecloth. */
  ground: string;
  minutes: [active: number, total: number];
  /** For one of four servings. */
  nutrition?: [kcal: number, fat: number, carbohydrates: number, protein: number];
  tools?: string;
  steps: Step[];
  wineCodes: string[];
}

/** An ingredient is a product of the catalogue, and takes its name from there unless it has one of its own. */
export type Ingredient = [quantity: string, productCode: string, name?: string];

type Step = [title: string, ingredients: Ingredient[], text: string];
