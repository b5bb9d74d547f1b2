import { type Facet, FacetType, type FacetValue } from '@app/catalogue/filter/facet.model';
import { badRequest } from './errors';

interface Named {
  code: string;
  name: string;
}

/** One dimension of a list. `chosen` holds the values that the query names for it, and is empty for none. */
export interface FacetRule<T> {
  code: string;
  matches: (item: T, chosen: string[]) => boolean;
  /** `candidates` pass all other facets. Nothing is offered where there is nothing to choose. */
  describe: (chosen: string[], candidates: T[], all: T[]) => Facet | undefined;
}

type ChoiceType = typeof FacetType.MULTISELECTOR | typeof FacetType.MULTISELECTAND | typeof FacetType.VEMORADIOBOX;

export function choiceFacet<T>(facet: Named, type: ChoiceType, valuesOf: (item: T) => Named[]): FacetRule<T> {
  const needsAll = type === FacetType.MULTISELECTAND;
  const has = (item: T, value: string) => valuesOf(item).some(({ code }) => code === value);
  const matches = (item: T, chosen: string[]) =>
    needsAll ? chosen.every((value) => has(item, value)) : chosen.some((value) => has(item, value));

  function describe(chosen: string[], candidates: T[], all: T[]): Facet | undefined {
    const counted = needsAll ? candidates.filter((item) => matches(item, chosen)) : candidates;
    const counts = new Map(chosen.map((code) => [code, 0]));
    for (const { code } of counted.flatMap(valuesOf)) counts.set(code, (counts.get(code) ?? 0) + 1);
    if (!counts.size) return undefined;

    const names = new Map(all.flatMap(valuesOf).map(({ code, name }) => [code, name]));
    const values = [...counts]
      .map(([code, count]) => ({ code, name: names.get(code) ?? code, count, selected: chosen.includes(code) }))
      .sort((a, b) => a.name.localeCompare(b.name));
    return { ...facet, facetTypeValue: type, selected: chosen.length > 0, values };
  }

  return { code: facet.code, matches, describe };
}

/** Switched off, it lets everything pass. */
export function switchFacet<T>(facet: Named, holds: (item: T) => boolean): FacetRule<T> {
  return {
    code: facet.code,
    matches: (item, chosen) => !chosen.includes('true') || holds(item),
    describe(chosen, candidates) {
      const selected = chosen.includes('true');
      const count = candidates.filter(holds).length;
      if (!count && !chosen.length) return undefined;
      const values: FacetValue[] = [
        { code: 'true', name: 'true', count, selected },
        { code: 'false', name: 'false', count: candidates.length - count, selected: !selected },
      ];
      return { ...facet, facetTypeValue: FacetType.CATEGORYOPTIONSCHECKBOX, selected, values };
    },
  };
}

export function rangeFacet<T>(facet: Named, unit: string, valueOf: (item: T) => number): FacetRule<T> {
  return {
    code: facet.code,
    matches(item, [range]) {
      const [min, max] = boundsIn(range);
      return valueOf(item) >= min && valueOf(item) <= max;
    },
    describe([range], _candidates, all) {
      const [minValue, maxValue] = range ? boundsIn(range) : [null, null];
      // The ends come from the whole list, so that the slider keeps its scale while other facets change.
      const ends = range ? [...all.map(valueOf), ...boundsIn(range)] : all.map(valueOf);
      const minRange = Math.floor(Math.min(...ends));
      const maxRange = Math.ceil(Math.max(...ends));
      if (!range && minRange >= maxRange) return undefined;
      const selected = range !== undefined;
      const facetTypeValue = FacetType.VEMORANGESLIDER;
      return { ...facet, facetTypeValue, unit, selected, values: [], minValue, maxValue, minRange, maxRange };
    },
  };
}

function boundsIn(range = ''): [min: number, max: number] {
  // The plus signs of "[2+TO+10]" arrive as blanks, unless the caller has escaped them.
  const bounds = /^\[(\d{1,9}(?:\.\d+)?)[+ ]TO[+ ](\d{1,9}(?:\.\d+)?)]$/.exec(range);
  if (!bounds) throw badRequest(`"${range}" is not a range.`);
  return [Number(bounds[1]), Number(bounds[2])];
}

export const storeIdIn = (value: string) => value.replace(/_POS$/, '');

export function storeFacet<T>(facet: Named, isAt: (item: T, storeId: string) => boolean): FacetRule<T> {
  const matches = (item: T, [value = '']: string[]) => isAt(item, storeIdIn(value));
  return {
    code: facet.code,
    matches,
    describe(chosen, candidates) {
      const values = chosen.slice(0, 1).map((value) => {
        const count = candidates.filter((item) => matches(item, chosen)).length;
        return { code: storeIdIn(value), name: storeIdIn(value), count, selected: true };
      });
      return { ...facet, facetTypeValue: FacetType.VEMOPOSFILTER, selected: chosen.length > 0, values };
    },
  };
}

/** For a condition that only links set: it is shown, and can be taken off, but is never offered. */
export const onlyWhenChosen = <T>(rule: FacetRule<T>): FacetRule<T> => ({
  ...rule,
  describe: (chosen, ...items) => (chosen.length ? rule.describe(chosen, ...items) : undefined),
});
