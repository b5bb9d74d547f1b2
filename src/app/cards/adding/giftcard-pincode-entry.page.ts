import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { RestError } from '@app/core/http/rest-error.model';
import { DisplayToast } from '@app/core/notifications/notifications.actions';
import { injectDropAfterLogout } from '@app/core/session/drop-after-logout';
import { injectHandOver } from '@app/shared/hand-over';
import { AnalyticsEvent } from '@app/shell/analytics/analytics.actions';
import { CardAddStatus, CardAddSubStatus } from '@app/shell/analytics/analytics.model';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { informationCircleOutline } from 'ionicons/icons';
import { catchError, defer, exhaustMap, filter, map, type Observable, of, Subject } from 'rxjs';
import { type PinEntryData, toPage } from '../cards-navigation';
import { LinkGiftcard, SlideToCard, ValidatePinGiftcard } from '../cards.actions';
import { type ApiStatusPayload, CardError } from '../cards.model';
import { AddingService } from './adding.service';
import { EntryFormComponent } from './entry-form.component';

/** Real cards, but of a kind that this app does not carry. */
const OTHER_FORMATS: string[] = [
  CardError.WrongChannelLinked,
  CardError.WrongChannelIgnored,
  CardError.AddCardNotAllowed,
];

const toResult = (apiStatusPayload: ApiStatusPayload) =>
  toPage('scanner/cards/giftcard-scan-status', { apiStatusPayload });

const afterLink = (cardNr: string) => [
  toResult({ cardNr, success: true }),
  new AnalyticsEvent.CardAdd(CardAddStatus.Success, CardAddSubStatus.GiftcardAddSuccess, { giftcard: 'y' }),
  new SlideToCard(cardNr),
];

function afterRefusedLink(cardNr: string, errorType: string): object[] {
  const result = toResult({ cardNr, success: false, errorType });
  if (OTHER_FORMATS.includes(errorType)) {
    return [result, new AnalyticsEvent.CardAdd(CardAddStatus.OtherFormat, CardAddSubStatus.InvalidCardFormat)];
  }
  const params = { giftcard: 'y', event_attribute2: errorType };
  const event = new AnalyticsEvent.CardAdd(CardAddStatus.Error, CardAddSubStatus.GiftcardAddFailGeneric, params);
  return errorType === CardError.AlreadyLinked ? [result, event] : [event];
}

/** Asks for a gift card's PIN: to add the card, or because the phone does not know the PIN of a listed one. */
@Component({
  selector: 'app-giftcard-pincode-entry',
  template: `
    <app-entry-form [isEmpty]="!pin()" (submitted)="submitted$.next()">
      <ion-input
        type="password"
        inputmode="numeric"
        autocomplete="one-time-code"
        placeholder="1234"
        enterkeyhint="go"
        labelPlacement="stacked"
        [maxlength]="4"
        [label]="'app.cards.scanner.pincode.label' | translate"
        (ionInput)="pin.set($event.detail.value ?? '')"
      />
      <p class="note">
        <ion-icon [icon]="infoIcon" aria-hidden="true" />
        {{ 'app.cards.scanner.pincode.help' | translate }}
      </p>
    </app-entry-form>
  `,
  styles: `
    @use '../cards' as *;

    .note {
      @include note;
    }
  `,
  imports: [EntryFormComponent, IonIcon, IonInput, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftcardPincodeEntryPage {
  private readonly store = inject(Store);
  private readonly dropAfterLogout = injectDropAfterLogout();
  private readonly cardNr = inject(ActivatedRoute).snapshot.paramMap.get('cardNumber') ?? '';
  private readonly handedOver = injectHandOver<PinEntryData>().data;
  private readonly adding = inject(AddingService);
  private readonly form = viewChild.required(EntryFormComponent);

  protected readonly infoIcon = informationCircleOutline;
  protected readonly pin = signal('');
  protected readonly submitted$ = new Subject<void>();

  constructor() {
    this.submitted$
      .pipe(
        filter(() => this.pin() !== ''),
        // A wrong PIN that is sent twice would use up two of the few attempts.
        exhaustMap(() => (this.handedOver()?.userIteraction ? this.checkPin() : this.linkCard())),
        takeUntilDestroyed(),
      )
      .subscribe((reactions) => this.store.dispatch(reactions));
  }

  ionViewDidEnter(): void {
    this.form().focus();
  }

  private checkPin(): Observable<object[]> {
    return this.send(new ValidatePinGiftcard(this.cardNr, this.pin())).pipe(
      map(() => [new NavigateBack()]),
      catchError(({ message }: RestError) => of(message ? [new DisplayToast({ message })] : [])),
    );
  }

  private linkCard(): Observable<object[]> {
    return this.send(new LinkGiftcard(this.cardNr, this.pin())).pipe(
      map(() => afterLink(this.cardNr)),
      catchError(({ errorType }: RestError) => of(afterRefusedLink(this.cardNr, errorType))),
    );
  }

  /** An action whose answer was dropped completes too, and that is no success. */
  private send(action: object): Observable<unknown> {
    return defer(() => this.store.dispatch(action)).pipe(this.dropAfterLogout, this.adding.withSpinner);
  }
}
