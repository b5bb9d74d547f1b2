import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TriggerLogin, ZvidLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectHandOver } from '@app/shared/hand-over';
import { HeaderComponent } from '@app/shared/header/header.component';
import { InfoBoxComponent } from '@app/shared/info-box/info-box.component';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { CardError } from '../cards.model';
import { plainAmount } from '../cards.pipes';
import { findCard } from '../cards.rules';
import { CardsSelectors } from '../cards.selectors';
import { AddingService } from './adding.service';
import type { ResultData } from './result.guard';

const BUTTONS = {
  'back-to-cards': 'app.scanner.backToCards',
  retry: 'app.scanner.cards.error.alreadyLinked.retry',
  login: 'app.components.login.button.text',
};

interface Outcome {
  headline: string;
  description: string;
  way: keyof typeof BUTTONS;
}

const SUCCESS: Outcome = {
  headline: 'app.scanner.scan.success',
  description: 'app.giftcard.scan.success',
  way: 'back-to-cards',
};

const REFUSALS: Record<string, Outcome> = {
  [CardError.AlreadyLinked]: {
    headline: 'app.scanner.cards.error.alreadyLinked.title',
    description: 'app.scanner.cards.error.alreadyLinked.description',
    way: 'retry',
  },
  [CardError.WrongChannelLinked]: {
    headline: 'app.scanner.cards.error.wrongChannel.title',
    description: 'app.scanner.cards.error.wrongChannel.loggedIn.description',
    way: 'back-to-cards',
  },
  [CardError.WrongChannelIgnored]: {
    headline: 'app.scanner.cards.error.wrongChannel.title',
    description: 'app.scanner.cards.error.wrongChannel.loggedOut.description',
    way: 'login',
  },
  [CardError.AddCardNotAllowed]: {
    headline: 'app.scanner.cards.error.cardNotAllowed.title',
    description: 'app.scanner.cards.error.cardNotAllowed.description',
    way: 'retry',
  },
};

@Component({
  selector: 'app-giftcard-scan-status',
  templateUrl: './giftcard-scan-status.page.html',
  styleUrl: './result.scss',
  imports: [HeaderComponent, InfoBoxComponent, IonButton, IonContent, IonHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftcardScanStatusPage {
  private readonly store = inject(Store);
  private readonly handedOver = injectHandOver<ResultData>().data;
  private readonly result = computed(() => this.handedOver()?.apiStatusPayload);
  private readonly giftcards = this.store.selectSignal(CardsSelectors.giftcards);

  protected readonly adding = inject(AddingService);
  protected readonly buttons = BUTTONS;
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly isAdded = computed(() => this.result()?.success);
  protected readonly outcome = computed(() => {
    const outcome = this.isAdded() ? SUCCESS : REFUSALS[this.result()?.errorType ?? ''];
    // Once signed in, the login button would do nothing.
    return outcome?.way === 'login' && this.isLoggedIn() ? { ...outcome, way: 'retry' as const } : outcome;
  });
  protected readonly balance = computed(() => {
    const card = findCard(this.giftcards() ?? [], this.result()?.cardNr ?? '');
    return { currency: card?.balanceCurrency ?? '', amount: plainAmount(card?.balanceValue) };
  });

  protected goOn(way: Outcome['way']): void {
    if (way === 'login') this.store.dispatch(new TriggerLogin(LoginTriggerType.CARDS));
    else if (way === 'retry') this.adding.retry();
    else this.adding.backToCards();
  }

  protected loginZvid(): void {
    this.store.dispatch(new ZvidLogin());
  }
}
