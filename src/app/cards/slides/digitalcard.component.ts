import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { injectOpenModal } from '@app/shared/open-modal';
import { TextReplacePipe } from '@app/shared/pipes/text-replace.pipe';
import { AnalyticsEvent } from '@app/shell/analytics/analytics.actions';
import { CardChargeMethod, CardChargeStatus, ScreenType } from '@app/shell/analytics/analytics.model';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import type { Giftcard } from '../cards.model';
import { AmountPipe, CardDatePipe } from '../cards.pipes';
import { BarcodeComponent } from '../parts/barcode.component';
import { CardSlideComponent } from '../parts/card-slide.component';
import { DateTimeComponent } from '../parts/date-time.component';
import { PossibleUsesComponent } from '../parts/possible-uses.component';
import { RechargeCreditOptionsComponent } from '../top-up/recharge-credit-options.component';

/** The payment card. */
@Component({
  selector: 'app-digitalcard',
  templateUrl: './digitalcard.component.html',
  styleUrl: './slide.scss',
  imports: [
    AmountPipe,
    BarcodeComponent,
    CardDatePipe,
    CardSlideComponent,
    DateTimeComponent,
    TextReplacePipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DigitalcardComponent {
  private readonly store = inject(Store);
  private readonly openModal = injectOpenModal();

  readonly digitalcard = input.required<Giftcard>();
  readonly addTopPadding = input(false);
  /** The person wants to scan a gift card whose balance is to come here. */
  readonly openScanner = output();

  protected readonly hasRoom = computed(() => {
    const { balanceMax = 0, balanceValue = 0 } = this.digitalcard();
    return balanceMax > balanceValue;
  });

  protected async rechargeCredit(): Promise<void> {
    const params = { digital_payment_card: 'y' };
    this.store.dispatch(new AnalyticsEvent.CardCharge(CardChargeStatus.Choose, CardChargeMethod.Choose, params));
    const choice = await this.openModal(RechargeCreditOptionsComponent, {
      label: 'app.cards.paymentCard.recharge.credit.title',
      inputs: { screenId: '/recharge-credit-options', screenType: ScreenType.Cards },
    });
    if (choice === 'rechargeGiftcard') this.openScanner.emit();
  }

  protected toUsesPossibles(): void {
    void this.openModal(PossibleUsesComponent, {
      label: 'app.cards.paymentCard.possibleUses.title',
      inputs: { screenId: '/possibles-uses-dpc' },
    });
  }
}
