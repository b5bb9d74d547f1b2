import { inject, Injectable, signal } from '@angular/core';
import { ShowBiometricAuthDialog } from '@app/auth/biometrics/biometrics.actions';
import { BiometricSelectors } from '@app/auth/biometrics/biometrics.selectors';
import { Store } from '@ngxs/store';
import { injectAttempt } from '../parts/attempt';

const isLocked = BiometricSelectors.sectionRequiresBiometricAuthentication('card_module');

/**
 * Covers the cards while face or finger is wanted. That is looked at only when somebody comes to them: at the till, a
 * card may be shown for as long as it takes.
 */
@Injectable({ providedIn: 'root' })
export class CardsLock {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();

  readonly isShut = signal(false);

  check(): boolean {
    this.isShut.set(this.store.selectSnapshot(isLocked));
    return this.isShut();
  }

  /** Resolves with whether the way is free. */
  async unlock(): Promise<boolean> {
    await this.attempt(new ShowBiometricAuthDialog());
    return !this.check();
  }
}
