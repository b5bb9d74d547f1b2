import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadStatus } from '@app/shared/loading/load-status';
import { FormatDateLongPipe } from '@app/shared/pipes/format-date-long.pipe';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { SitewideBannerComponent } from '@app/shared/sitewide-banner/sitewide-banner.component';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import { filter } from 'rxjs';
import { GetCart, GetDeliveryDates, SetDeliveryDate } from '../cart.actions';
import { CartSelectors } from '../cart.selectors';
import { ChoicesSkeletonComponent } from './choices-skeleton.component';
import { DeliveryChoiceDirective } from './delivery-choice.directive';

@Component({
  selector: 'app-delivery-time',
  templateUrl: './delivery-time.page.html',
  styleUrl: './choices.scss',
  imports: [
    ChoicesSkeletonComponent,
    DeliveryChoiceDirective,
    FormatDateLongPipe,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonItem,
    IonRadio,
    IonRadioGroup,
    LoadFailedComponent,
    SafeHtmlPipe,
    SitewideBannerComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryTimePage {
  private readonly store = inject(Store);
  private readonly deliveryMode = inject(ActivatedRoute).snapshot.paramMap.get('deliveryMode') ?? '';

  protected readonly deliveryDates = this.store.selectSignal(CartSelectors.deliveryDates);
  protected readonly currentLang = this.store.selectSignal(I18nSelectors.currentLang);
  protected readonly status = new LoadStatus();

  private isShown = false;

  constructor() {
    // A fetch of the cart, as after a pause, clears the slots from under the open page.
    inject(Actions)
      .pipe(
        ofActionSuccessful(GetCart),
        filter(() => this.isShown && !this.deliveryDates() && !this.status.isLoading()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.load());
  }

  ionViewWillEnter(): void {
    this.isShown = true;
    this.load();
  }

  ionViewWillLeave(): void {
    this.isShown = false;
  }

  protected load(): void {
    void this.status.follow(this.store.dispatch(new GetDeliveryDates()));
  }

  protected readonly selectSlot = (deliveryDateId: string) =>
    this.store.dispatch(new SetDeliveryDate({ deliveryDateId, deliveryMode: this.deliveryMode }));
}
