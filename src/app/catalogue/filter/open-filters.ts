import { injectOpenModal } from '@app/shared/open-modal';
import type { FacetType } from './facet.model';
import type { FilterType } from './filter.model';

interface FilteredList {
  id: string;
  type: FilterType;
  screenId: string;
  filterToOpen?: FacetType;
}

/** `openFilters(list)` resolves when the modal has closed: with an `AppliedFilter`, or with nothing after a cancel. */
export function injectOpenFilters() {
  const openModal = injectOpenModal();
  return (inputs: FilteredList) => {
    const modal = import('./products-filters.component').then((m) => m.ProductsFiltersComponent);
    return openModal(modal, { label: 'app.general.filterAndSort', inputs });
  };
}
