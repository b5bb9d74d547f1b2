/*
 * Shows in one line which filters narrow a store search and offers a button that opens the filter
 * modal. Everything derives from the `StoreSearch` passed in: its request parameters tell which
 * filters are set, its latest answer supplies the names of services. The modal receives that same
 * object, so what is changed there shows up here without an event going back.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectOpenModal } from '@app/shared/open-modal';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { optionsOutline } from 'ionicons/icons';
import type { StoreSearch } from '../results/store-search';

/** Says what narrows a search, and opens its filters. It keeps its height, so that the map below does not jump. */
@Component({
  selector: 'app-locations-filters-button',
  template: `
    <span role="status">{{ filterText() }}</span>
    @if (isOffered()) {
      <button type="button" (click)="openLocationsFilters()">
        <ion-icon [icon]="optionsOutline" aria-hidden="true" />
        {{ 'app.general.filter' | translate }}
      </button>
    }
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--vemo-space-3);
      min-height: 44px;
    }

    span {
      @include one-line;
      color: var(--vemo-slate);
      font-weight: 600;
    }

    button {
      @include text-button;
      display: flex;
      flex: none;
      align-items: center;
      gap: 6px;
    }

    ion-icon {
      font-size: 20px;
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsFiltersButtonComponent {
  private readonly openModal = injectOpenModal();
  private readonly text = injectText();

  readonly search = input.required<StoreSearch>();

  protected readonly optionsOutline = optionsOutline;

  /** Also when the filters leave no store, or nothing could take them back. */
  protected readonly isOffered = computed(() => Boolean(this.search().locations()?.length || this.filterText()));

  /**
   * Several filters give a count, a single one its name, none an empty text. With `onlyOpen` and
   * two service ids the count is 3; with `onlyOpen` alone it is 1, and the second check picks the
   * text for open stores.
   */
  protected readonly filterText = computed(() => {
    const { onlyOpen, serviceId = [] } = this.search().locationListParams() ?? {};
    const selectedFiltersCount = serviceId.length + (onlyOpen ? 1 : 0);
    if (selectedFiltersCount > 1) return this.text('app.product.filter.numOfSelectedFilters', { selectedFiltersCount });
    if (onlyOpen) return this.text('pickup.finder.now.open');

    // At most one service id is left here. Its name comes from the answer, so the text stays empty
    // until an answer that lists this service has arrived.
    const clusters = this.search().locationList()?.serviceClusters ?? [];
    const offered = clusters.flatMap(({ services = [] }) => services);
    return offered.findLast(({ id }) => id === serviceId[0])?.description ?? '';
  });

  protected openLocationsFilters(): void {
    // The import starts with the tap, and its promise goes to the opener as it is, so the modal's
    // code is not needed before.
    const modal = import('./locations-filters-modal.component').then((m) => m.LocationsFiltersModalComponent);
    const inputs = { search: this.search(), screenId: '/locations/filter' };
    void this.openModal(modal, { label: 'app.general.filter', inputs });
  }
}
