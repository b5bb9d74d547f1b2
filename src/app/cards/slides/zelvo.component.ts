import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { ZvidLogin } from '@app/auth/auth.actions';
import { LoginType, ZvidLoginType } from '@app/auth/auth.model';
import { refuseCompany } from '@app/auth/refuse-company';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { LoadMoreDirective } from '@app/shared/loading/loading.directives';
import { injectOpenModal } from '@app/shared/open-modal';
import { AnalyticsEvent } from '@app/shell/analytics/analytics.actions';
import { CardChargeMethod, CardChargeStatus } from '@app/shell/analytics/analytics.model';
import { NetworkSelectors } from '@common/network/network.selectors';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { of } from 'rxjs';
import { DigitalPaymentCardRechargeStatus } from '../cards.model';
import { CardDatePipe, CardNumberFormattingPipe, SanitizeBase64ImgPipe, ThousandSeparatorPipe } from '../cards.pipes';
import { CardsSelectors } from '../cards.selectors';
import { BenefitComponent } from '../parts/benefit.component';
import { CardSlideComponent } from '../parts/card-slide.component';
import { DateTimeComponent } from '../parts/date-time.component';
import { PossibleUsesComponent } from '../parts/possible-uses.component';
import { CardsLoader } from '../section/cards-loader.service';
import { injectOpenConvertPoints } from '../top-up/open-convert-points';

const ROWS_AT_A_TIME = 20;

const CLUBS = [
  { id: 'kinfolio', name: 'Kinfolio' },
  { id: 'uvalia', name: 'Uvalia' },
  { id: 'tavrel', name: 'Tavrel' },
] as const;

/** The loyalty card, or the way to one. */
@Component({
  selector: 'app-zelvo',
  templateUrl: './zelvo.component.html',
  styleUrls: ['./slide.scss', './zelvo.component.scss'],
  imports: [
    BenefitComponent,
    CardDatePipe,
    CardNumberFormattingPipe,
    CardSlideComponent,
    DateTimeComponent,
    IonInfiniteScroll,
    IonSkeletonText,
    LoadFailedComponent,
    LoadMoreDirective,
    SanitizeBase64ImgPipe,
    ThousandSeparatorPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ZelvoComponent {
  private readonly store = inject(Store);
  private readonly openModal = injectOpenModal();
  private readonly openConvertPoints = injectOpenConvertPoints();
  private readonly account = this.store.selectSignal(UserSelectors.account);
  private readonly loginType = this.store.selectSignal(UserSelectors.loginType);
  private readonly zelvo = this.store.selectSignal(CardsSelectors.zelvo);
  private readonly rechargeStatus = this.store.selectSignal(CardsSelectors.statusRechargingDigitalPaymentCard);
  private readonly shownRows = signal(ROWS_AT_A_TIME);

  readonly addTopPadding = input(false);
  readonly openLogin = output();

  protected readonly loader = inject(CardsLoader);
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly code = this.store.selectSignal(CardsSelectors.zelvoCode);
  protected readonly hasZelvoId = computed(() => this.loginType() === LoginType.ZelvoId);
  protected readonly card = computed(() => {
    const card = this.zelvo();
    return this.isLoggedIn() && this.account()?.zelvo && card?.zelvoId ? card : null;
  });
  protected readonly clubs = computed(() => CLUBS.filter(({ id }) => this.account()?.[id]));
  protected readonly transactions = computed(() => this.card()?.transactions?.slice(0, this.shownRows()) ?? []);
  protected readonly hasManyTransactions = computed(() => (this.card()?.transactions?.length ?? 0) > ROWS_AT_A_TIME);
  protected readonly lacksPoints = computed(
    () => this.rechargeStatus()?.status === DigitalPaymentCardRechargeStatus.NotEnoughPoints,
  );

  protected readonly loadNextPage = () => of(this.shownRows.update((rows) => rows + ROWS_AT_A_TIME));

  protected linkZelvo(): void {
    if (!this.store.selectSnapshot(NetworkSelectors.isOnline)) {
      this.store.dispatch(new DisplayToast({ message: ENVIRONMENT.REST_ERRORS.NO_CONNECTION.message }));
    } else if (!refuseCompany(this.store)) {
      this.store.dispatch([
        new AnalyticsEvent.Generic('card_connect_zelvo_account'),
        new ZvidLogin({ zvidLoginType: ZvidLoginType.LINKSHOPACCOUNTWITHZVID }),
      ]);
    }
  }

  protected linkConvertPoints(): void {
    const params = { zelvopunkte: 'y', digital_payment_card: 'y' };
    this.store.dispatch(new AnalyticsEvent.CardCharge(CardChargeStatus.Start, CardChargeMethod.Zelvopunkte, params));
    void this.openConvertPoints();
  }

  protected toUsesPossibles(): void {
    void this.openModal(PossibleUsesComponent, {
      label: 'app.cards.zelvo.possibleUses.title',
      inputs: { screenId: '/possibles-uses-zv', cardType: 'zelvo' },
    });
  }
}
