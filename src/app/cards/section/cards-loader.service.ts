import { computed, inject, Injectable, signal } from '@angular/core';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { Store } from '@ngxs/store';
import { CardsLoadFromBackend } from '../cards.actions';
import { CardsSelectors } from '../cards.selectors';
import { injectAttempt } from '../parts/attempt';

/** Lets the loyalty card's slide tell a card that is on its way from one that could not be loaded. */
@Injectable({ providedIn: 'root' })
export class CardsLoader {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();
  private readonly hasZelvo = this.store.selectSignal(UserSelectors.hasZelvo);
  private readonly zelvo = this.store.selectSignal(CardsSelectors.zelvo);
  private readonly underWay = signal(0);

  readonly isLoading = computed(() => this.underWay() > 0);
  /** The account has one, but the phone does not hold it. */
  readonly lacksLoyaltyCard = computed(() => this.hasZelvo() && !this.zelvo());

  async load(): Promise<void> {
    // The cache knows neither that the loyalty card alone has failed, nor that the account has one since.
    const enableActionCaching = this.isLoading() || !this.lacksLoyaltyCard();
    this.underWay.update((count) => count + 1);
    await this.attempt(new CardsLoadFromBackend({ enableActionCaching }));
    this.underWay.update((count) => count - 1);
  }
}
