import { inject, Injectable, Injector } from '@angular/core';
import { URLS } from '@app/core/environment/urls';
import { App } from '@capacitor/app';
import { Facebook, Firebase } from '@common/plugins/plugins';
import { logInDevelopment } from '@common/recording/crash-reporter';
import { ignore } from '@common/utils/ignore';
import { Actions, ofActionCompleted, ofActionDispatched } from '@ngxs/store';
import { IabInterceptedUrl, IabLoad, IabPostClose } from '../in-app-browser/in-app-browser.actions';
import { IabType } from '../in-app-browser/in-app-browser.model';
import type { LinkResult } from './deep-links.model';
import { signInMark } from './sign-in-mark';

/** The one door for every address that reaches the app from outside. The rules behind it load with the first link. */
@Injectable({ providedIn: 'root' })
export class DeepLinksService {
  private readonly injector = inject(Injector);

  private queue: Promise<unknown> = Promise.resolve();

  constructor() {
    const actions$ = inject(Actions);
    actions$.pipe(ofActionCompleted(IabInterceptedUrl)).subscribe(({ action }) => this.receive(action));

    // The mark waits its turn too: a link that came just before the browser closed must still find it.
    actions$.pipe(ofActionDispatched(IabLoad)).subscribe(({ options }) => {
      if (options.type === IabType.typeZVIDLogin) void this.inTurn(signInMark.set);
    });
    actions$.pipe(ofActionDispatched(IabPostClose)).subscribe(() => void this.inTurn(signInMark.clear));
  }

  listenForDeepLinks(): void {
    App.addListener('appUrlOpen', (event) => {
      // A dynamic link comes a second time, resolved.
      if (!event.url?.startsWith(URLS.FIREBASE_DYNAMIC_LINK_PREFIX)) this.receive(event);
    }).catch(ignore);
    Firebase.addListener('deepLinkOpen', (event) => this.receive(event)).catch(ignore);
    Facebook.addListener('deferredDeepLinkOpen', (event) => this.receive(event)).catch(ignore);
  }

  /**
   * To be called before the whole window leaves for the sign-in page, or the link that comes back is refused. A
   * sign-in in the in-app browser needs no call.
   */
  expectSignIn(): void {
    signInMark.set();
  }

  /** Fails when the text is no absolute address. */
  _handleDeeplink(url: string): Promise<LinkResult> {
    return this.inTurn(async () => {
      const { LinkRulesService } = await import('./link-rules.service');
      return this.injector.get(LinkRulesService).apply(url);
    });
  }

  private receive({ url }: { url?: string }): void {
    if (url) this._handleDeeplink(url).catch(logInDevelopment);
  }

  private inTurn<T>(step: () => T | Promise<T>): Promise<T> {
    const done = this.queue.then(step);
    this.queue = done.catch(ignore);
    return done;
  }
}
