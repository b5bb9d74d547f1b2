import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { pictureUrlOf } from '@app/product/pictures/product-images.pipe';
import { HeaderComponent } from '@app/shared/header/header.component';
import { LoadFailedComponent } from '@app/shared/loading/load-failed.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { injectOpenModal } from '@app/shared/open-modal';
import { TextReplacePipe } from '@app/shared/pipes/text-replace.pipe';
import { VemoAppsService } from '@app/shared/vemo-apps/vemo-apps.service';
import { injectText } from '@common/i18n/text';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { ActionSheetController } from '@common/ui/ionic';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { addCircleOutline } from 'ionicons/icons';
import { toCardScanner } from '../cards-navigation';
import {
  DeleteEmployeeDiscountCard,
  DeleteZelvo,
  SlideToCard,
  ToggleCardsEditing,
  UnlinkGiftcard,
} from '../cards.actions';
import type { Giftcard } from '../cards.model';
import { AmountPipe, ThousandSeparatorPipe } from '../cards.pipes';
import { CardsSelectors } from '../cards.selectors';
import { injectAttempt } from '../parts/attempt';
import { CardsLoader } from '../section/cards-loader.service';
import { CardsLock } from '../section/cards-lock.service';
import { CardsLockedComponent } from '../section/cards-locked.component';
import { CardsSliderComponent } from '../slider/cards-slider.component';
import { CardTileComponent } from './card-tile.component';

/** All cards as tiles: the page itself on a tablet, a modal above the slider on a phone. */
@Component({
  selector: 'app-cards-overview',
  templateUrl: './cards-overview.component.html',
  styleUrl: './cards-overview.component.scss',
  imports: [
    AmountPipe,
    CardsLockedComponent,
    CardTileComponent,
    HeaderComponent,
    IonContent,
    IonHeader,
    IonIcon,
    LoadFailedComponent,
    TextReplacePipe,
    ThousandSeparatorPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardsOverviewComponent extends ModalScreen {
  private readonly store = inject(Store);
  private readonly text = injectText();
  private readonly attempt = injectAttempt();
  private readonly openModal = injectOpenModal();
  private readonly actionSheets = inject(ActionSheetController);
  private readonly vemoApps = inject(VemoAppsService);

  readonly inModalOverview = input(false);

  protected readonly addIcon = addCircleOutline;
  protected readonly lock = inject(CardsLock);
  protected readonly loader = inject(CardsLoader);
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly loginType = this.store.selectSignal(UserSelectors.loginType);
  protected readonly hasZelvo = this.store.selectSignal(UserSelectors.hasZelvo);
  protected readonly zelvo = this.store.selectSignal(CardsSelectors.zelvo);
  protected readonly editCards = this.store.selectSignal(CardsSelectors.editCards);
  protected readonly employeeCard = this.store.selectSignal(CardsSelectors.employeeDiscountCard);
  protected readonly giftcards = this.store.selectSignal(CardsSelectors.giftcards);
  protected readonly furtherCount = this.store.selectSignal(CardsSelectors.furtherGiftcardCount);

  protected logoOf({ imageLogo }: Giftcard): string | undefined {
    return Array.isArray(imageLogo) ? pictureUrlOf(imageLogo, 'small') : imageLogo;
  }

  protected endClick(): void {
    this.store.dispatch(new ToggleCardsEditing());
  }

  /** By the slide's type or the card's number, never by position: the slider has an order of its own. */
  protected goToCard(cardIndex: string): void {
    if (this.editCards()) return;
    if (this.inModalOverview()) {
      this.closeModal();
      this.store.dispatch(new SlideToCard(cardIndex));
      return;
    }
    const inputs = { inModalSlider: true, screenId: '/cards/slider', cardIndex };
    void this.openModal(CardsSliderComponent, { label: 'app.cards', cssClass: 'modal-cards-slider', inputs });
  }

  protected openLoginModal(): void {
    this.store.dispatch(new TriggerLogin(LoginTriggerType.CARDS));
  }

  protected openScanner(): void {
    this.closeModal();
    this.store.dispatch(toCardScanner());
  }

  protected goToZelvoApp(): void {
    const app = this.vemoApps.getStaticVemoAppById('zelvo');
    if (app) void this.vemoApps.openAppStoreOrUrl(app);
  }

  protected deleteZelvo() {
    const card = this.text('account.loyality.programs.zelvo.section.title');
    return this.deleteCardActionSheet(this.text('app.cards.deleteConfirmation', { card }), new DeleteZelvo());
  }

  protected deleteEmployeeCard(cardNr: string) {
    const question = this.text('app.cards.delete.employeeDiscountCard.confirmation');
    return this.deleteCardActionSheet(question, new DeleteEmployeeDiscountCard(cardNr));
  }

  protected deleteGiftcard(giftcard: Giftcard) {
    const card = this.text(giftcard.name || 'app.more.cards.giftcard.scanner.title');
    return this.deleteCardActionSheet(
      this.text('app.cards.deleteConfirmation', { card }),
      new UnlinkGiftcard(giftcard),
    );
  }

  private async deleteCardActionSheet(header: string, deletion: object): Promise<void> {
    const sheet = await this.actionSheets.create({
      header,
      buttons: [
        { text: this.text('app.cards.deleteCard'), role: 'destructive' },
        { text: this.text('app.general.cancel'), role: 'cancel' },
      ],
    });
    const answer = sheet.onWillDismiss();
    await sheet.present();
    if ((await answer).role === 'destructive') await this.attempt(deletion);
  }
}
