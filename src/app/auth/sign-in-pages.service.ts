import { inject, Injectable, Injector } from '@angular/core';
import { DeepLinksService } from '@app/shell/deep-links/deep-links.service';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { IabType } from '@app/shell/in-app-browser/in-app-browser.model';
import { PostLogout } from '@common/auth/common-auth.actions';
import { DEVICE } from '@common/device/device.selectors';
import { BrowserPro } from '@common/plugins/plugins';
import { StateStorageBus } from '@common/storage/state-storage-bus';
import { ignore } from '@common/utils/ignore';
import { Actions, ofActionCompleted, Store } from '@ngxs/store';
import { defer, EMPTY, filter, forkJoin, mergeMap, type Observable, take, tap, timeout } from 'rxjs';
import { LoginType, RedirectType, type ZvidLoginType } from './auth.model';
import { AuthSelectors } from './auth.selectors';
import { AuthService } from './auth.service';
import { browserWindow, logoutNote } from './browser-window';

/** How long a logout page has to report back before the app signs out without it. */
const LOGOUT_PAGE_LIMIT_MS = 5000;

/** Opens the web pages that sign in and out: in the phone's in-app browser, or with a desktop browser's own window. */
@Injectable({ providedIn: 'root' })
export class SignInPagesService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly storage = inject(StateStorageBus);
  private readonly authService = inject(AuthService);
  private readonly injector = inject(Injector);

  private get isBrowser(): boolean {
    return this.store.selectSnapshot(DEVICE).platform === 'web';
  }

  /** The page learns who is signed in, so that it can link that account to the loyalty id. */
  openZvidLogin(zvidLoginType: ZvidLoginType): Observable<unknown> {
    const access_token = this.store.selectSnapshot(AuthSelectors.accessToken);
    const session = access_token ? { access_token, device_id: this.store.selectSnapshot(DEVICE).uuid } : {};
    const url = this.authService.generateZvidLoginUrl({ zvidLoginType, ...session });
    if (!this.isBrowser) return this.store.dispatch(new IabLoad({ url, type: IabType.typeZVIDLogin }));
    if (logoutNote.postpone(zvidLoginType)) return EMPTY;

    this.injector.get(DeepLinksService).expectSignIn();
    return defer(() => this.storage.writeAll()).pipe(tap(() => browserWindow.leaveFor(url)));
  }

  openRegistration(): Observable<unknown> {
    const language = this.store.selectSnapshot(I18nSelectors.currentLang);
    const url = AuthService.buildMobileAppLoginUrl({ language, redirectType: RedirectType.REGISTER });
    return this.store.dispatch(new IabLoad({ url, type: IabType.typeZVIDLogin }));
  }

  /** Always ends with a `PostLogout`, whether or not the page answers. */
  signOut(loginType: LoginType): Observable<unknown> {
    const url = this.authService.generateLogoutUrl(loginType);
    return this.isBrowser ? this.signOutInBrowser(loginType, url) : this.signOutUnseen(loginType, url);
  }

  private signOutUnseen(loginType: LoginType, url: string): Observable<unknown> {
    const type = loginType === LoginType.ZelvoId ? IabType.typeZVIDLogout : IabType.typeShopLogout;
    const reported$ = this.actions$.pipe(
      ofActionCompleted(PostLogout),
      filter(({ action }) => action.extra === loginType),
      take(1),
      timeout({ first: LOGOUT_PAGE_LIMIT_MS, with: () => this.signOutWithoutPage(loginType) }),
    );
    return forkJoin([reported$, this.store.dispatch(new IabLoad({ url, type, invisible: true }))]);
  }

  private signOutWithoutPage(loginType: LoginType): Observable<unknown> {
    BrowserPro.clearCookies().catch(ignore);
    return this.store.dispatch(new PostLogout(loginType));
  }

  /** The session ends first: a window that has left cannot tell whether the page has failed. */
  private signOutInBrowser(loginType: LoginType, url: string): Observable<unknown> {
    const wasSignedIn = this.store.selectSnapshot(AuthSelectors.loginType) === loginType;
    return this.store.dispatch(new PostLogout(loginType)).pipe(
      mergeMap(() => this.storage.writeAll()),
      tap(() => {
        if (loginType === LoginType.Shop) return browserWindow.openBeside(url);
        logoutNote.write(wasSignedIn);
        browserWindow.leaveFor(url);
      }),
    );
  }
}
