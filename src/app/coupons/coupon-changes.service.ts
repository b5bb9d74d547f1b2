import { inject, Injectable } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { succeeds } from '@app/shared/loading/load-status';
import { Store } from '@ngxs/store';
import { isActive, isFavorite, isVisible } from './coupon-rules';
import { DcActivate, DcDeactivate, DcFavorite, DcHide, DcUnfavorite, DcUnhide } from './coupons.actions';
import { type Dc, DcSelection } from './coupons.model';

/**
 * What a tap on a coupon's controls does. Without the loyalty id it only asks for that login, and the customer taps
 * again afterwards. Each promise resolves when the change has ended, however it ends: the service has told of a
 * failure by then, and the store holds what is true.
 */
@Injectable({ providedIn: 'root' })
export class DcChangesService {
  private readonly store = inject(Store);

  toggleActivation(dc: Dc, codes?: string[]): Promise<void> {
    return this.send(isActive(dc) ? DcDeactivate : DcActivate, dc, codes);
  }

  toggleFavorite(dc: Dc): Promise<void> {
    return this.send(isFavorite(dc) ? DcUnfavorite : DcFavorite, dc);
  }

  toggleVisibility(dc: Dc, codes?: string[]): Promise<void> {
    return this.send(isVisible(dc) ? DcHide : DcUnhide, dc, codes);
  }

  async send(Change: new (dcSelection: DcSelection) => object, dc: Dc, codes?: string[]): Promise<void> {
    const dcSelection = new DcSelection(dc, codes);
    if (!this.store.selectSnapshot(UserSelectors.isLoggedInWithZelvoId)) this.triggerLogin();
    else if (dcSelection.codes.length) await succeeds(this.store.dispatch(new Change(dcSelection)));
  }

  triggerLogin(): void {
    this.store.dispatch(new TriggerLogin(LoginTriggerType.DC));
  }
}
