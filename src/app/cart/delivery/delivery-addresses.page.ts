import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { GetDeliveryAddresses } from '@app/auth/user/user.actions';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { add } from 'ionicons/icons';
import { tap } from 'rxjs';
import { CartHelpersService } from '../cart-helpers.service';
import { SetDeliveryAddress } from '../cart.actions';
import type { CartUpdateItem } from '../cart.model';
import { CartSelectors } from '../cart.selectors';
import { ChoicesSkeletonComponent } from './choices-skeleton.component';
import { DeliveryChoiceDirective } from './delivery-choice.directive';

@Component({
  selector: 'app-delivery-addresses',
  templateUrl: './delivery-addresses.page.html',
  styleUrl: './choices.scss',
  imports: [
    ChoicesSkeletonComponent,
    DeliveryChoiceDirective,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonIcon,
    IonItem,
    IonRadio,
    IonRadioGroup,
    LoadFailedComponent,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryAddressesPage {
  private readonly store = inject(Store);
  private readonly helpers = inject(CartHelpersService);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly idInRoute = inject(ActivatedRoute).snapshot.paramMap.get('selectedAddressId') ?? undefined;
  private readonly addressInCart = this.store.selectSignal(CartSelectors.selectedDeliveryAddress);

  protected readonly addIcon = add;
  protected readonly addresses = this.store.selectSignal(UserSelectors.deliveryAddresses);
  protected readonly selectedAddressId = computed(() => this.addressInCart()?.id ?? this.idInRoute);
  protected readonly status = new LoadStatus();

  /** Wines of the wine fair, which the cart has refused for want of an address. */
  private waitingItems: CartUpdateItem[] = [];

  constructor() {
    injectHandOver().arrivals$.subscribe(({ state }) => {
      this.waitingItems = state['winefairAlert'] ? (state['updateItems'] as CartUpdateItem[]) : [];
    });
  }

  ionViewWillEnter(): void {
    this.load();
  }

  protected load(): void {
    void this.status.follow(this.store.dispatch(new GetDeliveryAddresses()));
  }

  protected readonly selectDeliveryAddress = (id: string) =>
    this.store.dispatch(new SetDeliveryAddress(id)).pipe(
      this.dropAfterLogout,
      tap(() => {
        this.helpers.addAgain(this.waitingItems);
        this.waitingItems = [];
      }),
    );

  protected addNewAddress(): void {
    this.helpers.addNewDeliveryAddress();
  }
}
