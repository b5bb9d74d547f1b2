import { inject, Injectable } from '@angular/core';
import { GetTokenFromTempRefreshToken, Logout } from '@app/auth/auth.actions';
import { LoginType } from '@app/auth/auth.model';
import { AuthSelectors } from '@app/auth/auth.selectors';
import { USER } from '@app/auth/user/user.selectors';
import { isInDomain } from '@app/core/environment/domains';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { SETTINGS } from '@app/core/environment/settings';
import { SetSentryBreadcrumb } from '@app/core/notifications/notifications.actions';
import { AppLauncher } from '@capacitor/app-launcher';
import { PostLogout } from '@common/auth/common-auth.actions';
import { AndroidIntent, BrowserPro } from '@common/plugins/plugins';
import { ignore } from '@common/utils/ignore';
import { isWebAddress } from '@common/utils/is-web-address';
import type { NavigationOptions } from '@ionic/angular/nav-controller';
import { Store } from '@ngxs/store';
import { TrackClickoutEvent } from '../analytics/analytics.actions';
import { DismissLoadingSpinner, DisplayLoadingSpinner, OpenUrlInSystemBrowser } from '../app/app.actions';
import { I18nSelectors } from '../i18n/i18n.selectors';
import { FloodlightFootprintService } from '../in-app-browser/floodlight-footprint.service';
import { IabClose, IabLoad } from '../in-app-browser/in-app-browser.actions';
import { InAppBrowserSelectors } from '../in-app-browser/in-app-browser.selectors';
import { NavigateToPage } from '../navigation/navigation.actions';
import { RouteType } from '../navigation/navigation.model';
import { ShortLinksService } from './short-links.service';

const toPage = (url: string, options?: NavigationOptions) =>
  new NavigateToPage({ route: { url, routeType: RouteType.Page }, options });

/** Everything that a link can make the app do. */
@Injectable({ providedIn: 'root' })
export class LinkTargetsService {
  private readonly store = inject(Store);
  private readonly shortLinksService = inject(ShortLinksService);
  private readonly floodlightFootprintService = inject(FloodlightFootprintService);

  dispatch(...actions: object[]): void {
    this.store.dispatch(actions);
  }

  closeBrowser(...following: object[]): void {
    this.dispatch(new IabClose(), ...following);
  }

  /** The in-app browser goes only once the page is under way, so that the old one does not show in between. */
  _openAppRoute(appRouteUrl: string, options?: NavigationOptions): void {
    if (!appRouteUrl) return;
    this.store.dispatch(toPage(appRouteUrl, options)).subscribe({
      complete: () => this.closeBrowser(),
      error: (error: unknown) => {
        this.note('openAppRoute', 'Deeplink route could not be opened:', { appRouteUrl, error });
        this.dispatch(toPage(ENVIRONMENT.DEEPLINKS_CONFIG.FALLBACK_APP_ROUTE));
      },
    });
  }

  openMagazine(): void {
    const data = { showActionsMagazinePDF: true, openLocationSelectorOnUndefined: true };
    this._openAppRoute('/tabs/offers', { state: { data } });
  }

  /** @param kind "c" for a category, "p" for a product, "r" for a recipe. */
  async openShortLink(kind: string, id: string): Promise<void> {
    // A login may be going on in the browser, behind which the page has to wait.
    const isSigningIn = this.store.selectSnapshot(AuthSelectors.isLoginTriggerOpen);
    if (this.store.selectSnapshot(InAppBrowserSelectors.visible) && !isSigningIn) this.closeBrowser();
    const route = `/${kind}/${id}`;
    if (kind === 'r' || (await this.canShow(kind, id))) return this._openAppRoute(route);

    const webPage = `${ENVIRONMENT.API.HOST}/${this.store.selectSnapshot(I18nSelectors.currentLang)}${route}`;
    this.dispatch(new OpenUrlInSystemBrowser(this.floodlightFootprintService.addUrlParameters(webPage)));
  }

  signIn(loginType: LoginType, refresh_token: string): void {
    this.closeBrowser(new GetTokenFromTempRefreshToken({ refresh_token, loginType }));
  }

  signInAfterRegistration(refresh_token: string): void {
    const { isLoggedIn, loginType } = this.store.selectSnapshot(USER);
    const signOut = isLoggedIn && loginType === LoginType.Shop ? [new Logout()] : [];
    this.store.dispatch([new IabClose(), ...signOut]).subscribe({
      complete: () => this.dispatch(new GetTokenFromTempRefreshToken({ refresh_token, loginType: LoginType.Shop })),
    });
  }

  /** The cookies go first: a sign-in that has waited for this logout opens its page at once. */
  finishLogout(loginType: LoginType): void {
    BrowserPro.clearCookies().catch(ignore);
    this.closeBrowser(new PostLogout(loginType));
  }

  /** The in-app browser looks like a part of the app, so a link cannot put a stranger's page into it. */
  openOwnWebPage(url: string): void {
    if (URL.canParse(url) && isInDomain(new URL(url), SETTINGS.webDomain)) this.dispatch(new IabLoad({ url }));
  }

  openInSystemBrowser(url: string, deeplink: string): void {
    if (isWebAddress(url)) return this.dispatch(new OpenUrlInSystemBrowser(url));
    this.note('_handleDeeplink', 'Failed to open URL from deeplink in System Browser', { deeplink, match: url });
  }

  openLoyaltyApp(url: string): void {
    this.openOtherApp(this.floodlightFootprintService.addUrlParameters(url));
  }

  openOtherApp(url: string): void {
    this.dispatch(new TrackClickoutEvent({ url }));
    AppLauncher.openUrl({ url }).catch(ignore);
  }

  startTwintPayment(intent: string): void {
    const code = /S\.code=([a-zA-Z\d]+);/.exec(intent)?.[1];
    if (!code) return;
    const extras = { code, startingOrigin: 'EXTERNAL_WEB_BROWSER' };
    AndroidIntent.startActivity({ action: 'ch.twint.action.TWINT_PAYMENT', extras }).catch(ignore);
  }

  private canShow(kind: string, id: string): Promise<boolean> {
    this.dispatch(new DisplayLoadingSpinner());
    const answer =
      kind === 'c'
        ? this.shortLinksService.shouldCategoryOpenInApp(id)
        : this.shortLinksService.shouldProductOpenInApp(id);
    return answer.finally(() => this.dispatch(new DismissLoadingSpinner()));
  }

  private note(step: string, message: string, details: object): void {
    this.dispatch(new SetSentryBreadcrumb({ action: `Function => ${step} deep-links.service`, message, ...details }));
  }
}
