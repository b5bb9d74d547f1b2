import { afterNextRender, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { injectHandOver } from '@app/shared/hand-over';
import { LocationsDataToDisplay, type LocationsHandOver } from './locations.model';
import { StorePagesService } from './store-pages.service';

const { StoresList, ProductAvailability, ProductsListAvailability } = LocationsDataToDisplay;

/** What a store page has been opened for: the mode of its route, and the product or list that came with it. */
export function injectStoreTask() {
  const asked = inject(ActivatedRoute).snapshot.paramMap.get('dataToDisplay');
  const mode = Object.values(LocationsDataToDisplay).find((known) => known === asked) ?? StoresList;
  const { data } = injectHandOver<LocationsHandOver>();
  const payload = computed(() => data()?.productAvailabilityPayload);

  return {
    mode,
    payload,
    product: computed(() => (mode === ProductAvailability ? payload()?.product : undefined)),
    listId: computed(() => (mode === ProductsListAvailability ? payload()?.listId : undefined)),
    entries: computed(() => payload()?.listEntries ?? []),
  };
}

/** For a page that has nothing to show without the product or list that it is about. */
export function leaveWithout(subject: () => unknown, url: '/tabs/home' | '/tabs/lists'): void {
  const pages = inject(StorePagesService);
  afterNextRender(() => {
    if (!subject()) pages.leaveFor(url);
  });
}
