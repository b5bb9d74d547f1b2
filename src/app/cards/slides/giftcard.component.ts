import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { LoginType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { NotificationBannerItemComponent } from '@app/core/notifications/notification-banner-item.component';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { TranslatePipe } from '@ngx-translate/core';
import { Actions, ofActionSuccessful, Store } from '@ngxs/store';
import { merge, switchMap } from 'rxjs';
import { toPinEntry } from '../cards-navigation';
import { LinkGiftcard, UnlinkGiftcard, ValidatePinGiftcard } from '../cards.actions';
import { type Giftcard, GiftcardType, GiftcardValidity } from '../cards.model';
import { AmountPipe, CardDatePipe } from '../cards.pipes';
import { injectAttempt } from '../parts/attempt';
import { BarcodeComponent } from '../parts/barcode.component';
import { BenefitComponent } from '../parts/benefit.component';
import { CardSlideComponent } from '../parts/card-slide.component';
import { GiftcardPinsService } from '../services/giftcard-pins.service';
import { GiftcardTransferService } from '../top-up/giftcard-transfer.service';

@Component({
  selector: 'app-giftcard',
  templateUrl: './giftcard.component.html',
  styleUrls: ['./slide.scss', './giftcard.component.scss'],
  imports: [
    AmountPipe,
    BarcodeComponent,
    BenefitComponent,
    CardDatePipe,
    CardSlideComponent,
    NotificationBannerItemComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftcardComponent {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();
  private readonly pins = inject(GiftcardPinsService);
  private readonly transfers = inject(GiftcardTransferService);
  private readonly loginType = this.store.selectSignal(UserSelectors.loginType);
  private isRemoving = false;

  readonly giftcard = input.required<Giftcard>();
  readonly addTopPadding = input(false);

  private readonly pinAccepted$ = inject(Actions).pipe(ofActionSuccessful(ValidatePinGiftcard, LinkGiftcard));
  protected readonly pinCode = toSignal(
    merge(toObservable(this.giftcard), this.pinAccepted$).pipe(switchMap(() => this.pins.read(this.giftcard().cardNr))),
  );
  protected readonly showPinCode = signal(false);

  protected readonly isExpired = computed(() => this.giftcard().validityStatus === GiftcardValidity.Expired);
  protected readonly expiresSoon = computed(() => this.giftcard().validityStatus === GiftcardValidity.ExpiresSoon);
  protected readonly isOfChannel = computed(() => this.giftcard().type === GiftcardType.GiftcardChannel);
  protected readonly offersTransfer = computed(() => this.loginType() === LoginType.ZelvoId && !this.isOfChannel());
  protected readonly pinLabel = computed(() => {
    if (this.showPinCode()) return 'app.cards.giftcard.overview.code';
    return this.pinCode() ? 'app.cards.giftcard.overview.pin' : 'PIN hinzufügen';
  });

  constructor() {
    // Not through a signal: under another page, nobody would read it before the return.
    const page$ = this.store.select(NavigationSelectors.currentPage).pipe(takeUntilDestroyed());
    page$.subscribe(() => this.showPinCode.set(false));
  }

  protected onClickPin(): void {
    if (this.pinCode() || this.showPinCode()) this.showPinCode.update((isShown) => !isShown);
    else this.store.dispatch(toPinEntry(this.giftcard().cardNr, { userIteraction: 'checkPin' }));
  }

  protected rechargeDPC(): void {
    this.transfers.offer(this.giftcard().cardNr);
  }

  /** The server refuses a second attempt, as if the first had failed. */
  protected async deleteGiftcard(): Promise<void> {
    if (this.isRemoving) return;
    this.isRemoving = true;
    await this.attempt(new UnlinkGiftcard(this.giftcard()));
    this.isRemoving = false;
  }
}
