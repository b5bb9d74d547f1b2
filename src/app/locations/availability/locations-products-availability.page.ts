import { ChangeDetectionStrategy, Component, computed, effect, inject, untracked } from '@angular/core';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { TakeFirstLetterPipe } from '@app/shared/pipes/take-first-letter.pipe';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { LocationsItemListSkeletonComponent } from '../item/locations-item-list-skeleton.component';
import { CheckListAvailabilityByLocation } from '../locations.actions';
import { LocationsSelectors } from '../locations.selectors';
import { injectStoreTask, leaveWithout } from '../store-task';
import { AvailabilityIconComponent } from '../widgets/availability-icon.component';
import { groupByStock } from './groups';
import { findListOverview } from './overviews';

/** Which entries of a list one store has. */
@Component({
  selector: 'app-locations-products-availability',
  templateUrl: './locations-products-availability.page.html',
  styleUrl: './locations-products-availability.page.scss',
  imports: [
    AvailabilityIconComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    LineWhenScrolledComponent,
    LoadFailedComponent,
    LocationsItemListSkeletonComponent,
    NoContentPlaceholderComponent,
    ProductPictureComponent,
    TakeFirstLetterPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsProductsAvailabilityPage {
  private readonly store = inject(Store);
  private readonly overviews = this.store.selectSignal(LocationsSelectors.availabilityLocations);

  protected readonly payload = injectStoreTask().payload;
  protected readonly status = new LoadStatus();

  private readonly question = computed(() => {
    const { listId, listEntries: entries = [], locationVstId } = this.payload() ?? {};
    return listId !== undefined && locationVstId ? { listId, entries, locationVstId } : undefined;
  });

  protected readonly groups = computed(() => {
    const asked = this.question();
    const overview = asked && findListOverview(this.overviews(), asked.listId, asked.entries, asked.locationVstId);
    return groupByStock(overview?.listEntries ?? []);
  });

  constructor() {
    leaveWithout(this.question, '/tabs/lists');
    effect(() => this.check());
  }

  protected check(): void {
    const question = this.question();
    if (!question) return;
    untracked(() => void this.status.follow(this.store.dispatch(new CheckListAvailabilityByLocation(question))));
  }
}
