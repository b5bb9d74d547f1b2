export interface NutritionTable {
  /** The quantity that the values refer to. */
  description?: string;
  nutrients?: {
    name: string;
    assembledValue: string;
    indented?: boolean;
    footNote?: string;
    footNoteNumber?: number;
  }[];
  numberOfServingsText?: string;
}

export interface NutritionInformation {
  nutritionInformationPerUnit?: NutritionTable;
  nutritionInformationPerPortion?: NutritionTable;
}

export interface RelatedVintageWine {
  code: string;
  vintage: number | string;
  available?: boolean;
}

/** What only the details page reads. Descriptions, ingredients, notes and usage texts are HTML. */
export interface ProductFacts {
  description?: string;
  itemLongDescription?: string;
  regulatedProductName?: string;
  classifications?: { code: string; features?: { name: string; featureValues?: { value: string }[] }[] }[];
  /** "A" to "E", alone or with "_PLUS" or "_MINUS". */
  ecoScore?: string;
  ecoScorePdf?: string;
  /** `id` is the category of all products with that label. */
  labels?: { id?: string; url?: string; image?: { url: string } }[];
  boxContentDescription?: { boxHeadline?: string; contentValues?: { contentType?: string; quantityBox?: string }[] };
  ingredients?: string;
  ingredientOrigins?: { key: string; value: string }[];
  originCountries?: string[];
  originRawMaterials?: string;
  storageInformation?: string;
  usageInformation?: string;
  usageInstructions?: string;
  /** In days. */
  guaranteedFresh?: number;
  shelfLife?: { text?: string };
  note?: string;
  /** A code, whose text is "product.packaging." and the code. */
  packaging?: string;
  meatIdentificationMark?: string;
  ghsSymbols?: { codeEu: string; text?: string }[];
  ghsSignalWord?: string;
  safetyNotes?: string[];
  biozidInfo?: string;
  supplier?: { name?: string; type?: string; value?: string }[];
  minNumberOfPortions?: number;
  maxNumberOfPortions?: number;
  sizeOfBox?: { text?: string };
  nutritionInformation?: NutritionInformation;
}

export interface WineFacts {
  wineLabel?: string;
  exclusiveWine?: boolean;
  relatedVintageWinesInformation?: RelatedVintageWine[];
  yearOfVintage?: number | string;
  enjoyFrom?: number | string;
  enjoyUntil?: number | string;
  wineOrigin?: string;
  wineOriginCountry?: string;
  wineMaker?: string;
  grapesText?: string;
  goesWithText?: string;
  alcohol?: number | string;
  servingTemperature?: number | string;
  /** Made from one grape. Missing means unknown, null means no. */
  unmixed?: boolean | null;
  allergens?: { allergenContainments?: { containment: string; allergen: string }[] };
  allergensInformationURL?: string;
  wineAgeing?: string;
  originalContainer?: string;
  typeOfSeal?: string;
}
