import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { LocationsListComponent } from '@app/locations/item/locations-list.component';
import { LocationsDataToDisplay, type SearchedPlace, type StoreLocation } from '@app/locations/locations.model';
import { StoreSearch } from '@app/locations/results/store-search';
import { StoreSearchListComponent } from '@app/locations/results/store-search-list.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ScreenType } from '@app/shell/analytics/analytics.model';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';

/** The stores around a place, inside the filter modal. Choosing one leads back to the store facet. */
@Component({
  selector: 'app-filter-details-locations-results',
  template: `
    <ion-header>
      <app-header backButton [title]="locationCoordinates().address" />
    </ion-header>
    <ion-content>
      <app-store-search-list [search]="search" [stopsAtLastPage]="false">
        <app-locations-list
          [locations]="search.locations() ?? []"
          [dataToDisplay]="mode"
          [showDistance]="locationCoordinates().geolocated"
          [isChecked]="isChosen"
          (chosen)="onSelectedLocationChanged($event)"
        />
      </app-store-search-list>
    </ion-content>
  `,
  imports: [HeaderComponent, IonContent, IonHeader, LocationsListComponent, StoreSearchListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterDetailsLocationsResultsComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly nav = inject(InModalNavComponent);
  private isLeaving = false;

  readonly locationCoordinates = input.required<SearchedPlace>();
  /** The store chosen so far. */
  readonly vstId = input<string>();
  readonly onChosen = input.required<(location: StoreLocation) => void>();

  protected readonly mode = LocationsDataToDisplay.FilterProductsByLocation;
  protected readonly search = new StoreSearch();
  protected readonly isChosen = ({ vstId }: StoreLocation) => vstId === this.vstId();

  ngOnInit(): void {
    const { lat, lng } = this.locationCoordinates();
    this.search.start({ latitude: lat, longitude: lng });
    this.nav.record('/products/filter-details/location/search-results', ScreenType.Search);
  }

  protected onSelectedLocationChanged(location: StoreLocation): void {
    // A double tap would go back twice.
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.onChosen()(location);
    this.store.dispatch(new NavigateBack());
  }
}
