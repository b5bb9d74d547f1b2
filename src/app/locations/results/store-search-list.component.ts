import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { LocationsItemListSkeletonComponent } from '../item/locations-item-list-skeleton.component';
import type { StoreSearch } from './store-search';

/** Shows its content, the rows of a search, when there are any; else the skeleton, the failure or "nothing found". */
@Component({
  selector: 'app-store-search-list',
  template: `
    @if (search().isInitialLoading()) {
      <app-locations-item-list-skeleton />
    } @else if (search().hasFailed()) {
      <app-load-failed (retry)="search().getLocations()" />
    } @else if (search().locations()?.length) {
      <ng-content />
      <ion-infinite-scroll
        [appLoadMore]="search().getLocations"
        [disabled]="stopsAtLastPage() && search().isComplete()"
      >
        <ion-infinite-scroll-content loadingSpinner="lines" />
      </ion-infinite-scroll>
    } @else {
      <app-no-content-placeholder
        image="assets/illustrations/map.webp"
        headline="app.locations.list.map.no.resultTitle"
        description="app.locations.list.map.no.resultText"
      />
    }
  `,
  styles: `
    @use '../locations' as *;

    :host {
      @include column;
      display: block;
      padding-bottom: var(--vemo-space-6);
    }
  `,
  imports: [
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    LoadFailedComponent,
    LoadMoreDirective,
    LocationsItemListSkeletonComponent,
    NoContentPlaceholderComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StoreSearchListComponent {
  readonly search = input.required<StoreSearch>();
  readonly stopsAtLastPage = input(true);
}
