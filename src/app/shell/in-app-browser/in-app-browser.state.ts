import { inject, Injectable } from '@angular/core';
import type { LifecycleConsumer } from '@common/lifecycle/lifecycle.model';
import { LifecycleService } from '@common/lifecycle/lifecycle.service';
import { Action, State, type StateContext, Store } from '@ngxs/store';
import {
  IabChangedUrl,
  IabClose,
  IabDevDeeplinkTrigger,
  IabInterceptedUrl,
  IabLoad,
  IabPostClose,
  IabPostCloseInfo,
} from './in-app-browser.actions';
import { IN_APP_BROWSER, type InAppBrowserStateModel } from './in-app-browser.selectors';
import { InAppBrowserService } from './in-app-browser.service';

/** A web page that was left alone for longer is closed. */
const LONGEST_PAUSE_MS = 15 * 60_000;

type Context = StateContext<InAppBrowserStateModel>;

@State({ name: IN_APP_BROWSER, defaults: { visible: false, url: '', type: '', interceptedUrl: '' } })
@Injectable()
export class InAppBrowserState implements LifecycleConsumer {
  private readonly store = inject(Store);
  private readonly inAppBrowserService = inject(InAppBrowserService);

  constructor() {
    inject(LifecycleService).registerConsumer(this, { appResumedMinPauseDuration: LONGEST_PAUSE_MS });
  }

  /** The bus also reports a pause of exactly the limit. */
  vemoLifecycleOnAppResumed(pauseMs: number): void {
    if (pauseMs > LONGEST_PAUSE_MS) this.store.dispatch(new IabClose());
  }

  @Action(IabLoad)
  load(ctx: Context, { options: { url, type, invisible } }: IabLoad) {
    ctx.patchState({ url, type: type ?? '' });
    this.inAppBrowserService.loadUrl(url);
    if (invisible) return;

    ctx.patchState({ visible: true });
    void this.inAppBrowserService.open({}, type).then((opened) => {
      if (!opened) ctx.patchState({ visible: false });
    });
  }

  @Action(IabChangedUrl)
  noteUrl(ctx: Context, { url }: IabChangedUrl) {
    ctx.patchState({ url });
  }

  @Action(IabInterceptedUrl)
  noteInterceptedUrl(ctx: Context, { url }: IabInterceptedUrl) {
    ctx.patchState({ url, interceptedUrl: url });
  }

  @Action(IabClose)
  close(ctx: Context) {
    this.inAppBrowserService.close();
    return ctx.dispatch(new IabPostClose());
  }

  @Action(IabPostClose)
  noteClosed(ctx: Context) {
    const { interceptedUrl: url, type } = ctx.getState();
    ctx.patchState({ visible: false });
    return ctx.dispatch(new IabPostCloseInfo({ url, type }));
  }

  @Action(IabDevDeeplinkTrigger)
  async askDeveloper() {
    const { askForLastUrl } = await import('./last-url-dialog');
    askForLastUrl(this.store);
  }
}
