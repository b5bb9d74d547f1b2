import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { informationCircleOutline } from 'ionicons/icons';
import { CardsSelectors } from '../cards.selectors';
import { BarcodeComponent } from '../parts/barcode.component';
import { CardsLock } from '../section/cards-lock.service';

/** How the payment card is topped up at the till. */
@Component({
  selector: 'app-recharge-option-barcode',
  template: `
    <ion-header>
      <app-header backButton title="app.cards.paymentCard.recharge.credit.option.two.title" />
    </ion-header>
    <ion-content>
      <div class="column">
        @if (paymentCard(); as card) {
          <div class="code"><app-barcode barcodeType="ITF" [code]="card.cardNr" /></div>
        }
        <ol>
          @for (step of steps; track step) {
            <li>
              <p>
                <strong>{{ 'app.cards.paymentCard.recharge.cash.point.' + step + '.title' | translate }}</strong>
                {{ 'app.cards.paymentCard.recharge.cash.point.' + step + '.description' | translate }}
              </p>
            </li>
          }
        </ol>
        <p class="note">
          <ion-icon [icon]="infoIcon" aria-hidden="true" />
          <span>
            <b>{{ 'app.cards.paymentCard.recharge.cash.point.info.title' | translate }}</b>
            <br />
            {{ 'app.cards.paymentCard.recharge.cash.point.info.description' | translate }}
          </span>
        </p>
      </div>
    </ion-content>
  `,
  styles: `
    @use 'mixins' as *;
    @use '../cards' as *;

    .column {
      @include column;
    }

    .code {
      @include card;
      margin-bottom: var(--vemo-space-3);
      padding: var(--vemo-space-6) 9%;
    }

    ol {
      @include numbered-steps;
    }

    .note {
      @include note;
    }
  `,
  imports: [BarcodeComponent, HeaderComponent, IonContent, IonHeader, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RechargeOptionBarcodeComponent extends ModalScreen {
  protected readonly paymentCard = inject(Store).selectSignal(CardsSelectors.paymentCard);
  protected readonly steps = ['one', 'two', 'three'];
  protected readonly infoIcon = informationCircleOutline;

  constructor() {
    super();
    const lock = inject(CardsLock);
    effect(() => {
      if (lock.isShut()) this.closeModal();
    });
  }
}
