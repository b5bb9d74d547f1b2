import type { StoreLocation } from '@app/locations/locations.model';
import { createPropertySelectors, createSelector, StateToken } from '@ngxs/store';
import { type Facet, FacetType, storeValue } from './facet.model';
import { type FilterConfig, filtersAmong } from './filter.model';

export interface FilterStateModel {
  /** The working copy's counts are being fetched. */
  isLoading: boolean;
  /** One switch for all category lists and the search. */
  availableOnline: boolean;
  locationActionsMagazin: StoreLocation | null;
  /** What each list shows, by list id. */
  data: Record<string, FilterConfig | undefined>;
  /** The working copy that the filter modal edits. */
  currentFilter: FilterConfig;
  rollbackPoint?: FilterConfig;
}

export const FILTER = new StateToken<FilterStateModel>('filter');

const filter = createPropertySelectors<FilterStateModel>(FILTER);
const workingCopy = createPropertySelectors<FilterConfig>(filter.currentFilter);

const ofList =
  <T>(read: (config?: FilterConfig) => T) =>
  (id: string) =>
    createSelector([filter.data], (data) => read(data[id]));

function countSelections({ facets, type }: FilterConfig): number {
  return filtersAmong(facets, type).reduce(
    (sum, { valuesSelectedCount, selected }) => sum + (valuesSelectedCount || (selected ? 1 : 0)),
    0,
  );
}

function storeIdIn(facets: Facet[]): string | undefined {
  const storeFacet = facets.find(({ facetTypeValue }) => facetTypeValue === FacetType.VEMOPOSFILTER);
  return storeFacet && storeValue(storeFacet)?.code;
}

export class FilterSelectors {
  static readonly onlineAvailable = filter.availableOnline;
  static readonly loading = filter.isLoading;
  static readonly locationActionsMagazin = filter.locationActionsMagazin;

  /* Of one list, by its id. */
  static readonly getFilterConfig = ofList((config) => config);
  static readonly paginationById = ofList((config) => config?.pagination);
  static readonly totalResultsById = ofList((config) => config?.pagination?.totalResults);
  static readonly freeTextSearchById = ofList((config) => config?.freeTextSearch);
  static readonly selectedSortById = ofList((config) => config?.sorts.find(({ selected }) => selected));
  static readonly selectedFilterCount = ofList((config) => (config ? countSelections(config) : 0));

  /* Of the working copy. */
  static readonly currentFilter = filter.currentFilter;
  static readonly facets = workingCopy.facets;
  static readonly sorts = workingCopy.sorts;
  static readonly vst = workingCopy.vstToFilterBy;
  /** A link chooses a store by its id alone. */
  static readonly vstId = createSelector(
    [workingCopy.vstToFilterBy, workingCopy.facets],
    (vst, facets) => vst?.vstId ?? storeIdIn(facets),
  );
  static readonly totalResults = createSelector([workingCopy.pagination], (pagination) => pagination?.totalResults);
}
