import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { LocationsListComponent } from '@app/locations/item/locations-list.component';
import { LocationsDataToDisplay, type SearchedPlace, type StoreLocation } from '@app/locations/locations.model';
import { LocationsSelectors } from '@app/locations/locations.selectors';
import { LocationsSearchbarComponent } from '@app/locations/search/locations-searchbar.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { categoryOfList } from '../../product-category/product-category.model';
import { type Facet, storeValue } from '../facet.model';
import { FilterEditorService } from '../filter-editor.service';
import { applyTexts, FilterFooterApplyButtonComponent } from '../filter-footer-apply-button.component';
import { SetVstActionsMagazin } from '../filter.actions';
import { FilterSelectors } from '../filter.selectors';
import { FilterDetailsLocationsResultsComponent } from './filter-details-locations-results.component';

const OFFERS_TEXT = 'app.component.orderFilters.show.actionsmagazin';

function withStore(facet: Facet, location: StoreLocation | null): Facet {
  if (!location) return { ...facet, values: [], selected: false };
  const value = { code: location.vstId, name: location.vstId, count: 1, selected: true };
  return { ...facet, values: [value], selected: true };
}

/** The page of the filter modal that narrows a list to one store: a favourite, or one that is searched for. */
@Component({
  selector: 'app-filter-details-locations',
  templateUrl: './filter-details-locations.component.html',
  styleUrl: './filter-details-locations.component.scss',
  imports: [
    FilterFooterApplyButtonComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    LocationsListComponent,
    LocationsSearchbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterDetailsLocationsComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly nav = inject(InModalNavComponent);
  private readonly favorites = this.store.selectSignal(LocationsSelectors.onlyFavoritesLocations);

  readonly id = input.required<string>();
  readonly facet = input.required<Facet>();

  /** For the offers, the chosen store is also that of the magazine. */
  private readonly isOffers = computed(() => categoryOfList(this.id()) === ENVIRONMENT.CATEGORIES.OFFERS);

  /** The store that the page started with or that was searched for. It keeps its row while another one is chosen. */
  private readonly selectedLocation = signal<StoreLocation | null>(null);

  protected readonly mode = LocationsDataToDisplay.FilterProductsByLocation;
  protected readonly editor = inject(FilterEditorService);
  protected readonly vstId = this.store.selectSignal(FilterSelectors.vstId);
  protected readonly isChosen = ({ vstId }: StoreLocation) => vstId === this.vstId();
  protected readonly texts = computed(() =>
    this.isOffers() ? { singular: OFFERS_TEXT, plural: OFFERS_TEXT } : applyTexts(this.id()),
  );
  protected readonly locations = computed(() => {
    const [selected, favorites] = [this.selectedLocation(), this.favorites()];
    const needsOwnRow = selected && !favorites.some(({ vstId }) => vstId === selected.vstId);
    return needsOwnRow ? [selected, ...favorites] : favorites;
  });

  ngOnInit(): void {
    this.nav.record('/products/filter-details/location', ScreenType.Other);
    const chosenSoFar = this.store.selectSnapshot(
      this.isOffers() ? FilterSelectors.locationActionsMagazin : FilterSelectors.vst,
    );
    // A store that a link has chosen is known by its id only, and stays until another one is chosen.
    if (chosenSoFar || !storeValue(this.facet())) void this.takeOver(chosenSoFar);
  }

  protected onLocationFound(locationCoordinates: SearchedPlace): void {
    const onChosen = (location: StoreLocation) => void this.takeOver(location);
    this.nav.push(FilterDetailsLocationsResultsComponent, { locationCoordinates, vstId: this.vstId(), onChosen });
  }

  /** Resolves with whether the count came. The magazine follows only a choice that was neither undone nor replaced. */
  protected async setVstFacet(location: StoreLocation | null): Promise<boolean> {
    const isCounted = await this.editor.changeFacet(this.id(), withStore(this.facet(), location), location);
    const stands = isCounted && this.vstId() === location?.vstId;
    if (stands && this.isOffers()) this.store.dispatch(new SetVstActionsMagazin(location));
    return isCounted;
  }

  private async takeOver(location: StoreLocation | null): Promise<void> {
    this.selectedLocation.set(location);
    if (await this.setVstFacet(location)) return;
    // The store that is chosen again needs its row back.
    this.selectedLocation.set(this.store.selectSnapshot(FilterSelectors.vst) ?? location);
  }
}
