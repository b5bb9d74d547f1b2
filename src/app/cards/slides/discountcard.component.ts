import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SETTINGS } from '@app/core/environment/settings';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { UiHintCssClass } from '@app/core/notifications/notifications.model';
import { injectConfirm, YES_OR_NO } from '@app/shared/confirm';
import { OpenUrlInSystemBrowser } from '@app/shell/app/app.actions';
import { Clipboard } from '@capacitor/clipboard';
import { IonButton } from '@ionic/angular/ion-button';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { DeleteEmployeeDiscountCard } from '../cards.actions';
import { StatusEnum } from '../cards.model';
import { RekaProgressPipe, ThousandSeparatorPipe } from '../cards.pipes';
import { CardsSelectors } from '../cards.selectors';
import { injectAttempt } from '../parts/attempt';
import { BarcodeComponent } from '../parts/barcode.component';
import { CardSlideComponent } from '../parts/card-slide.component';

/** The employee discount card. */
@Component({
  selector: 'app-discountcard',
  templateUrl: './discountcard.component.html',
  styleUrls: ['./slide.scss', './discountcard.component.scss'],
  imports: [
    BarcodeComponent,
    CardSlideComponent,
    IonButton,
    IonProgressBar,
    RekaProgressPipe,
    ThousandSeparatorPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiscountcardComponent {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();
  private readonly confirm = injectConfirm();

  readonly addTopPadding = input(false);

  protected readonly card = this.store.selectSignal(CardsSelectors.employeeDiscountCard);
  protected readonly isActive = computed(() => this.card()?.status === StatusEnum.Active);
  protected readonly isInactive = computed(() => this.card()?.status === StatusEnum.Inactive);
  protected readonly advantages = ['two', 'three', 'four', 'five', 'six', 'seven'];
  protected readonly website = SETTINGS.staffDiscountUrl.replace(/^\w+:\/\//, '');

  protected async buttonAction(cardNr: string): Promise<void> {
    if (this.isActive()) return this.copy(cardNr);
    const question = { title: 'app.general.warning', message: 'app.cards.dialog.confirmDeleteCard', ...YES_OR_NO };
    if (await this.confirm(question)) await this.attempt(new DeleteEmployeeDiscountCard());
  }

  protected openWebsite(): void {
    this.store.dispatch(new OpenUrlInSystemBrowser(SETTINGS.staffDiscountUrl));
  }

  /** In a browser the plugin writes to the web view's clipboard. */
  private copy(cardNr: string): void {
    const toast = new DisplayToast({
      message: 'app.cards.cardNumberCopiedToClipboard',
      type: UiHintCssClass.Information,
    });
    Clipboard.write({ string: cardNr }).then(
      () => this.store.dispatch(toast),
      () => this.store.dispatch(new DisplayToast({ message: 'app.general.errorOccured' })),
    );
  }
}
