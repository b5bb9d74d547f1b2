import { inject, Injectable } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType } from '@app/auth/auth.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { succeeds } from '@app/shared/loading/load-status';
import { Store } from '@ngxs/store';
import { isActive, isVisible } from './stamp-pass-rules';
import { DspActivate, DspDeactivate, DspHide, DspUnhide } from './stamp-passes.actions';
import type { Dsp } from './stamp-passes.model';

/**
 * What a tap on a pass's controls does. Without the loyalty id it only asks for that login, and the customer taps again
 * afterwards. The promises tell whether it has worked and never reject: the service has told of a failure by then.
 */
@Injectable({ providedIn: 'root' })
export class DspChangesService {
  private readonly store = inject(Store);

  toggleParticipation(dsp: Dsp): Promise<boolean> {
    return this.changeStatus(isActive(dsp) ? new DspDeactivate(dsp.code) : new DspActivate(dsp.code));
  }

  toggleVisibility(dsp: Dsp): Promise<boolean> {
    return this.changeStatus(isVisible(dsp) ? new DspHide(dsp.code) : new DspUnhide(dsp.code));
  }

  triggerLogin(): void {
    this.store.dispatch(new TriggerLogin(LoginTriggerType.DSP));
  }

  private async changeStatus(change: object): Promise<boolean> {
    if (this.store.selectSnapshot(UserSelectors.isLoggedInWithZelvoId)) return succeeds(this.store.dispatch(change));
    this.triggerLogin();
    return false;
  }
}
