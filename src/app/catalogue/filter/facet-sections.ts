import { type Facet, FacetType } from './facet.model';
import { filtersAmong, type FilterType } from './filter.model';

/** How many facets the filter shows before "show more". */
export const ALWAYS_SHOWN = 4;

/** Splits a list's facets into switches and those with a page of their own, of which the store is always shown. */
export function facetSections(all: Facet[], type?: FilterType) {
  const switches: Facet[] = [];
  const withPage: Facet[] = [];
  for (const facet of filtersAmong(all, type)) {
    if (facet.facetTypeValue === FacetType.CATEGORYOPTIONSCHECKBOX) switches.push(facet);
    else if (facet.facetTypeValue === FacetType.VEMOPOSFILTER) withPage.splice(ALWAYS_SHOWN - 1, 0, facet);
    else withPage.push(facet);
  }
  return { switches, withPage };
}
