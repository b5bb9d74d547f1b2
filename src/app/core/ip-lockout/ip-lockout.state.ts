import { inject, Injectable } from '@angular/core';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import type { StorageHooks } from '@common/storage/storage.model';
import { Action, type NgxsOnInit, State, type StateContext } from '@ngxs/store';
import { ClearIpLockout, SetIpLockout, SetXClientIdRequestHeader } from './ip-lockout.actions';
import { IP_LOCKOUT, type IpLockoutStateModel } from './ip-lockout.selectors';
import { IpLockoutService } from './ip-lockout.service';

type Context = StateContext<IpLockoutStateModel>;

@State({ name: IP_LOCKOUT, defaults: { userip: null, ipLockout: false, isXClientIdRequestHeaderSet: false } })
@Injectable()
export class IpLockoutState implements NgxsOnInit, StorageHooks<IpLockoutStateModel> {
  private readonly storage = inject(StateStorageBus);
  private readonly ipLockoutService = inject(IpLockoutService);

  ngxsOnInit(ctx: Context): void {
    this.storage.register(this, { key: IP_LOCKOUT.getName(), ctx, autoWriteOnStoreChanges: true });
  }

  /** A new process never starts locked. */
  vemoStorageOnAfterStateReadTransform(stored: IpLockoutStateModel): IpLockoutStateModel {
    return { ...stored, ipLockout: false };
  }

  @Action(SetIpLockout)
  setIpLockout(ctx: Context, { userip, type }: SetIpLockout) {
    const before = ctx.getState();
    if (before.ipLockout && before.userip === userip) return;
    ctx.patchState({ userip, ipLockout: true });
    if (before.userip !== userip) this.ipLockoutService.reportIpLockout(type, userip);
    if (!before.ipLockout) this.ipLockoutService.showIpLockoutUi();
  }

  @Action(ClearIpLockout)
  clearIpLockout(ctx: Context) {
    ctx.patchState({ ipLockout: false });
  }

  @Action(SetXClientIdRequestHeader)
  toggleClientIdHeader(ctx: Context) {
    ctx.patchState({ isXClientIdRequestHeaderSet: !ctx.getState().isXClientIdRequestHeaderSet });
  }
}
