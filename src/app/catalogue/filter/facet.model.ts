export const FacetType = {
  /** One store, which is the first of the values. */
  VEMOPOSFILTER: 'VEMOPOSFILTER',
  /** A switch, with two values named "true" and "false". */
  CATEGORYOPTIONSCHECKBOX: 'CATEGORYOPTIONSCHECKBOX',
  MULTISELECTOR: 'MULTISELECTOR',
  /** The server combines the chosen values with "and"; to the app it is a multiple choice like the other. */
  MULTISELECTAND: 'MULTISELECTAND',
  VEMORADIOBOX: 'VEMORADIOBOX',
  VEMORANGESLIDER: 'VEMORANGESLIDER',
} as const;
export type FacetType = (typeof FacetType)[keyof typeof FacetType];

/** The code of the facet that mirrors the switch "available online". It is never offered as a filter. */
export const AVAILABLE_ONLINE = 'availableOnline';

export interface FacetValue {
  code: string;
  name: string;
  count: number;
  selected: boolean;
}

/** One dimension by which a list can be narrowed. */
export interface Facet {
  code: string;
  name: string;
  facetTypeValue: FacetType;
  values?: FacetValue[];
  selected?: boolean;
  /** The chosen bounds of a range. */
  minValue?: number | null;
  maxValue?: number | null;
  /** The bounds that a range can take. */
  minRange?: number;
  maxRange?: number;
  unit?: string;
  /** Set by the app: the selection in a few words, shown beside the name. */
  statusText?: string;
  /** Set by the app. */
  valuesSelectedCount?: number;
}

export const selectedValues = ({ values = [] }: Facet) => values.filter(({ selected }) => selected);

/** The value that stands for "on" in a switch. */
export const onValue = ({ values = [] }: Facet) => values.find(({ name }) => name === 'true');

/** The value that names the chosen store of a store facet. */
export const storeValue = ({ values: [first] = [] }: Facet) => (first?.selected && first.code ? first : undefined);

/** A bound of 0 stands for "not chosen". */
export function chosenBounds({ selected, minValue, maxValue, minRange = 0, maxRange = 0 }: Facet) {
  return { lower: (selected && minValue) || minRange, upper: (selected && maxValue) || maxRange };
}

export function hasSelection(facet: Facet): boolean {
  if (facet.facetTypeValue === FacetType.VEMORANGESLIDER) return Boolean(facet.selected);
  if (facet.facetTypeValue === FacetType.CATEGORYOPTIONSCHECKBOX) return Boolean(onValue(facet)?.selected);
  return selectedValues(facet).length > 0;
}

/** The facet with exactly those values selected for which `isSelected` holds. */
export function withSelection(facet: Facet, isSelected: (value: FacetValue) => boolean): Facet {
  return { ...facet, values: facet.values?.map((value) => ({ ...value, selected: isSelected(value) })) };
}

export function withoutSelection(facet: Facet): Facet {
  const cleared = { ...withSelection(facet, () => false), selected: false };
  if (facet.facetTypeValue === FacetType.VEMOPOSFILTER) return { ...cleared, values: [] };
  if (facet.facetTypeValue === FacetType.VEMORANGESLIDER) return { ...cleared, minValue: 0, maxValue: 0 };
  return cleared;
}

export interface StatusWords {
  /** The translation of "app.product.filter.label.all". */
  all: string;
  /** The name of the chosen store. The facet itself only knows its id. */
  storeName?: string;
}

/** What every facet of a reply gets before it is shown: `{ ...facet, ...facetStatus(facet, words) }`. */
export function facetStatus(facet: Facet, words: StatusWords): { statusText: string; valuesSelectedCount: number } {
  const status = (statusText = '', valuesSelectedCount = 0) => ({ statusText, valuesSelectedCount });
  const chosen = selectedValues(facet);

  switch (facet.facetTypeValue) {
    case FacetType.VEMOPOSFILTER:
      return storeValue(facet) ? status(words.storeName || '1/1', 1) : status();
    case FacetType.MULTISELECTOR:
    case FacetType.MULTISELECTAND: {
      if (!chosen.length) return status();
      const offered = facet.values?.length;
      return status(chosen.length === offered ? words.all : `${chosen.length}/${offered}`, chosen.length);
    }
    case FacetType.VEMORADIOBOX:
      return status(chosen[0]?.name);
    case FacetType.VEMORANGESLIDER: {
      const { lower, upper } = chosenBounds(facet);
      const unit = facet.unit ? `${facet.unit} ` : '';
      return facet.selected ? status(`${unit}${lower} – ${unit}${upper}`) : status();
    }
    default:
      return status();
  }
}
