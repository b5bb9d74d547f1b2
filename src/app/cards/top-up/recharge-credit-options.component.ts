import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { injectOpenModal } from '@app/shared/open-modal';
import { AnalyticsEvent } from '@app/shell/analytics/analytics.actions';
import { CardChargeMethod, CardChargeStatus } from '@app/shell/analytics/analytics.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { DigitalPaymentCardRechargeStatus } from '../cards.model';
import { CardsSelectors } from '../cards.selectors';
import { transferEvent } from './giftcard-transfer.service';
import { injectOpenConvertPoints } from './open-convert-points';
import { RechargeOptionBarcodeComponent } from './recharge-option-barcode.component';

const OPTIONS = [
  { action: 'rechargePoints', art: 'coin', texts: 'app.cards.paymentCard.recharge.credit.option.one.' },
  { action: 'rechargeBarcodeScan', art: 'card', texts: 'app.cards.paymentCard.recharge.credit.option.two.' },
  { action: 'rechargeGiftcard', art: 'gift', texts: 'app.cards.paymentCard.recharge.credit.option.three.' },
] as const;
type Way = (typeof OPTIONS)[number]['action'];

/** The three ways to top up the payment card. The gift card's leads away from here, so the opener takes it. */
@Component({
  selector: 'app-recharge-credit-options',
  template: `
    <ion-header>
      <app-header
        title="app.cards.paymentCard.recharge.credit.title"
        titleStartButton="app.general.close"
        (clickStartButton)="closeModal()"
      />
    </ion-header>
    <ion-content>
      <div class="column">
        <ul>
          @for (option of options(); track option.action) {
            <li>
              <button type="button" [disabled]="!option.isActive" (click)="toOptions(option.action)">
                <img [src]="'assets/illustrations/' + option.art + '.webp'" alt="" />
                <span>
                  <strong>{{ option.texts + 'title' | translate }}</strong>
                  {{ option.texts + 'description' | translate }}
                </span>
                @if (option.isActive) {
                  <ion-icon [icon]="chevronForward" aria-hidden="true" />
                }
              </button>
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
  styleUrl: './recharge-credit-options.component.scss',
  imports: [HeaderComponent, IonContent, IonHeader, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RechargeCreditOptionsComponent extends ModalScreen<'rechargeGiftcard'> {
  private readonly store = inject(Store);
  private readonly openModal = injectOpenModal();
  private readonly openConvertPoints = injectOpenConvertPoints();
  private readonly status = this.store.selectSignal(CardsSelectors.statusRechargingDigitalPaymentCard);

  protected readonly chevronForward = chevronForward;
  protected readonly options = computed(() => {
    const isFull = this.status()?.status === DigitalPaymentCardRechargeStatus.DigitalPaymentCardLimitReached;
    // The page for points explains a full card itself.
    return OPTIONS.map((option) => ({ ...option, isActive: !isFull || option.action === 'rechargePoints' }));
  });

  protected async toOptions(way: Way): Promise<void> {
    if (way === 'rechargeGiftcard') {
      this.store.dispatch(transferEvent(CardChargeStatus.Start));
      this.closeModal(way);
    } else if (way === 'rechargePoints') {
      this.report(CardChargeMethod.Zelvopunkte);
      // A conversion ends on the payment card, which this modal would cover.
      if (await this.openConvertPoints()) this.closeModal();
    } else {
      this.report(CardChargeMethod.AtRegister);
      await this.openModal(RechargeOptionBarcodeComponent, {
        label: 'app.cards.paymentCard.recharge.credit.option.two.title',
        inputs: { screenId: '/recharge-barcode' },
      });
    }
  }

  private report(method: CardChargeMethod): void {
    this.store.dispatch(new AnalyticsEvent.CardCharge(CardChargeStatus.Start, method, { digital_payment_card: 'y' }));
  }
}
