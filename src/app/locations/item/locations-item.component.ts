/*
 * Prepares what one store row shows: its stock, its favourite state and whether a tap chooses the
 * store. The task, the product and the list are inputs inherited from `StoreStock`, which also
 * looks up the stock. The row does not hold the choice itself: `checked` comes from the host, and
 * `chosen` reports back to it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ignore } from '@common/utils/ignore';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward, heartDislikeOutline, heartOutline } from 'ionicons/icons';
import { STATUS } from '../availability/overviews';
import { FavoritesService } from '../favorites.service';
import { isChoosing, type StoreLocation } from '../locations.model';
import { AvailabilityIconComponent } from '../widgets/availability-icon.component';
import { FavoriteButtonComponent } from './favorite-button.component';
import { FormatKmDistancePipe } from './format-km-distance.pipe';
import { StoreLogoComponent } from './store-logo.component';
import { StoreStock } from './store-stock.directive';

/**
 * Keeps the icons and colour of the unknown status and changes only the text. The new `summary`
 * has to follow the spread, or the old one would win.
 */
const CANNOT_BE_CHECKED = { ...STATUS.unknown, summary: 'wishlist.availability.cannot.be.checked' };

/**
 * A store in a list. Where a store is being chosen, the row is a radio that only shows what its host says is checked.
 * Each is a tab stop of its own: arrow keys would choose, and so leave the page, on the way to the store that is meant.
 */
@Component({
  selector: 'app-locations-item',
  templateUrl: './locations-item.component.html',
  styleUrl: './locations-item.component.scss',
  imports: [
    AvailabilityIconComponent,
    FavoriteButtonComponent,
    FormatKmDistancePipe,
    IonIcon,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    StoreLogoComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationsItemComponent extends StoreStock {
  private readonly favorites = inject(FavoritesService);

  readonly location = input.required<StoreLocation>();
  readonly showDistance = input(false);
  readonly checked = input(false);
  readonly chosen = output();

  protected readonly icons = { chevronForward, heartDislikeOutline, heartOutline };
  protected readonly selectionActivated = computed(() => isChoosing(this.dataToDisplay()));
  /**
   * Only an explicit `false` rules a store out. When the field is absent the store stays
   * selectable, and for tasks other than pick-up the field does not count.
   */
  protected readonly notSelectable = computed(() => this.isPickup() && this.location().isPickupPossible === false);
  protected readonly isFavorite = computed(() => this.favorites.isFavorite(this.location().vstId));
  /**
   * A product marked as unknown goes before any overview that is stored for this store. Otherwise
   * the result may be undefined, as long as no stock is known here.
   */
  protected readonly stock = computed(() =>
    this.product()?.availabilityUnknown ? CANNOT_BE_CHECKED : this.overviewAt(this.location()),
  );

  protected addDeleteFavorites(slidingItem: IonItemSliding): void {
    // Closing is not awaited: the favourite changes at once, and a row that fails to slide shut
    // does not hold it up.
    slidingItem.close().catch(ignore);
    this.favorites.saveDeleteFavorite(this.location().vstId);
  }
}
