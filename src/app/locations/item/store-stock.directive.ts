import { computed, Directive, inject, input } from '@angular/core';
import type { Product } from '@app/product/product.model';
import { Store } from '@ngxs/store';
import { findListOverview } from '../availability/overviews';
import {
  type AvailabilityListEntry,
  type AvailabilityOverview,
  LocationsDataToDisplay,
  type StoreLocation,
} from '../locations.model';
import { LocationsSelectors } from '../locations.selectors';
import { StorePagesService } from '../store-pages.service';

/** To be extended by what shows stores for a task: knows the task, and what a store has of its product or list. */
@Directive()
export abstract class StoreStock {
  protected readonly pages = inject(StorePagesService);
  protected readonly overviews = inject(Store).selectSignal(LocationsSelectors.availabilityLocations);

  readonly dataToDisplay = input<LocationsDataToDisplay>(LocationsDataToDisplay.StoresList);
  readonly product = input<Product>();
  readonly productListId = input<string>();
  readonly entries = input<AvailabilityListEntry[]>([]);

  protected readonly isPickup = computed(() => this.dataToDisplay() === LocationsDataToDisplay.PickUpStation);

  protected overviewAt({ vstId }: StoreLocation): AvailabilityOverview | undefined {
    const [product, listId] = [this.product(), this.productListId()];
    if (listId !== undefined) return findListOverview(this.overviews(), listId, this.entries(), vstId);
    return product && this.overviews()[product.code]?.[vstId];
  }

  /** A store that has not been asked yet offers the link too: the page behind it asks. */
  protected linksToListStock(location: StoreLocation): boolean {
    return this.productListId() !== undefined && (this.overviewAt(location)?.showDetailLink ?? true);
  }

  protected openListAvailabilityPage(location: StoreLocation): void {
    this.pages.openListAvailabilityPage(location, this.productListId(), this.entries());
  }
}
