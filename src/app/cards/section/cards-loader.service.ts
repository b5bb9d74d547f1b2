import { computed, inject, Injectable, signal } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { Store } from '@ngxs/store';
import { CardsLoadFromBackend } from '../cards.actions';
import { CardsSelectors } from '../cards.selectors';
import { injectAttempt } from '../parts/attempt';

/** Lets the pages tell cards that are on their way, or could not be loaded, from those that a customer does not have. */
@Injectable({ providedIn: 'root' })
export class CardsLoader {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();
  private readonly hasZelvo = this.store.selectSignal(UserSelectors.hasZelvo);
  private readonly zelvo = this.store.selectSignal(CardsSelectors.zelvo);
  private readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  private readonly giftcards = this.store.selectSignal(CardsSelectors.giftcards);
  private readonly underWay = signal(0);

  readonly isLoading = computed(() => this.underWay() > 0);
  /** The account has one, but the phone does not hold it. */
  readonly lacksLoyaltyCard = computed(() => this.hasZelvo() && !this.zelvo());

  /** Nobody knows yet which the account has. */
  readonly lacksGiftcards = computed(() => this.isLoggedIn() && !this.giftcards());

  async load(): Promise<void> {
    // The cache does not know that the account or the phone has got the loyalty card since.
    const isLoyaltyCardSettled = this.hasZelvo() === !!this.zelvo();
    const enableActionCaching = this.isLoading() || isLoyaltyCardSettled;
    this.underWay.update((count) => count + 1);
    await this.attempt(new CardsLoadFromBackend({ enableActionCaching }));
    this.underWay.update((count) => count - 1);
  }
}
