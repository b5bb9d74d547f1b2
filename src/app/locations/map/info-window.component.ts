import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward } from 'ionicons/icons';
import { StoreLogoComponent } from '../item/store-logo.component';
import { StoreStock } from '../item/store-stock.directive';
import type { StoreLocation } from '../locations.model';
import { StoreChoiceService } from '../store-choice.service';
import { AvailabilityIconComponent } from '../widgets/availability-icon.component';

/** What opens above a store's marker. It leads to the store's page, or chooses the store for a pick-up. */
@Component({
  selector: 'app-store-info-window',
  templateUrl: './info-window.component.html',
  styleUrl: './info-window.component.scss',
  imports: [AvailabilityIconComponent, IonIcon, StoreLogoComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoWindowComponent extends StoreStock {
  private readonly choice = inject(StoreChoiceService);

  readonly location = input.required<StoreLocation>();

  protected readonly chevronForward = chevronForward;
  protected readonly overview = computed(() => this.overviewAt(this.location()));
  protected readonly isChosen = computed(() => this.choice.isChosen(this.dataToDisplay(), this.location()));
  protected readonly leadsOn = computed(
    () => !this.isPickup() || (!this.isChosen() && Boolean(this.location().isPickupPossible)),
  );

  protected goOn(): void {
    if (this.isPickup()) void this.choice.choose(this.dataToDisplay(), this.location());
    else this.pages.goToStoreDetails(this.location().vstId, RouteType.Page);
  }
}
