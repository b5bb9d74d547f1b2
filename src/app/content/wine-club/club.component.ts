/*
 * Drives the wine club page: it works out from the login and the account whether the user is a
 * member, and derives the rows and the logo from that. The two ways in, login and membership,
 * first ask whether the account is a company's and stop if it was refused. A tap on a row ends in
 * a dispatched action, either for a page of the app or for an address in the in-app browser.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TriggerLogin, ZvidLogin } from '@app/auth/auth.actions';
import { LoginTriggerType, RedirectType, ZvidLoginType } from '@app/auth/auth.model';
import { refuseCompany } from '@app/auth/refuse-company';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { injectWebSitePageUrl } from '@app/auth/web-site-page';
import { URLS } from '@app/core/environment/urls';
import { HeaderComponent } from '@app/shared/header/header.component';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { type ClubLinkConfig, linkConfig, myUvaliaConfig } from './club-links';

/**
 * `toUpperCase` alone returns a plain string. The cast keeps the literal type, so the lookups in
 * `URLS.UVALIA` and `RedirectType` are checked by the compiler.
 */
const inCapitals = <T extends string>(text: T) => text.toUpperCase() as Uppercase<T>;

/** The wine club Uvalia: the way in, and the ways to its wines and web pages. */
@Component({
  selector: 'club',
  templateUrl: './club.component.html',
  styleUrl: './club.component.scss',
  imports: [HeaderComponent, IonButton, IonContent, IonHeader, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClubComponent {
  private readonly store = inject(Store);
  /**
   * Read once when the page is created. The logo and the web addresses keep this language for as
   * long as the component lives.
   */
  private readonly language = this.store.selectSnapshot(I18nSelectors.currentLang);
  private readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  private readonly account = this.store.selectSignal(UserSelectors.account);
  private readonly webSitePageUrl = injectWebSitePageUrl();

  protected readonly onwardIcon = chevronForward;
  protected readonly hasZelvoId = this.store.selectSignal(UserSelectors.isLoggedInWithZelvoId);
  /** A membership that hangs on the shop login opens nothing here. */
  protected readonly isMember = computed(() => this.hasZelvoId() && Boolean(this.account()?.uvalia));
  /**
   * The member's own row comes first. The spread builds a new array and leaves the shared
   * `linkConfig` as it is.
   */
  protected readonly links = computed(() => (this.isMember() ? [myUvaliaConfig, ...linkConfig] : linkConfig));
  /**
   * Only the member's logo depends on the language: a member with "de" gets
   * label_mein_uvalia_de.svg, everybody else label_uvalia.svg.
   */
  protected readonly logo = computed(() => {
    const name = this.isMember() ? `label_mein_uvalia_${this.language}` : 'label_uvalia';
    return `/assets/illustrations/${name}.svg`;
  });

  /**
   * A true answer from `refuseCompany` means that the tap is dealt with, so no login may follow.
   */
  protected triggerLogin(): void {
    if (!refuseCompany(this.store)) this.store.dispatch(new TriggerLogin(LoginTriggerType.UVALIA));
  }

  protected becomeUvaliaMember(): void {
    if (refuseCompany(this.store)) return;
    this.store.dispatch(new ZvidLogin({ zvidLoginType: ZvidLoginType.CREATEUVALIAMEMBERSHIP }));
  }

  /**
   * Comparing with 'external' also narrows the type: in the other branch `target` is known to be a
   * path within the app.
   */
  protected handleLink(entry: ClubLinkConfig): void {
    if (entry.target === 'external') this.store.dispatch(new IabLoad({ url: this.webAddressOf(entry) }));
    else this.store.dispatch(new NavigateToPage({ route: { url: entry.target, routeType: RouteType.Page } }));
  }

  /**
   * For 'events' and the language "de", a logged-out user gets the host, the path under EVENTS_DE
   * and "?source=app". A logged-in user gets the web site page for UVALIA_EVENTS. Any login counts
   * here, not just the one that membership needs.
   */
  private webAddressOf(entry: ClubLinkConfig & { target: 'external' }): string {
    if (entry.useLoggedOutUvaliaUrl && !this.isLoggedIn()) {
      const path = URLS.UVALIA[inCapitals(`${entry.type}_${this.language}`)];
      return `${URLS.HOST}${path}?source=app`;
    }
    return this.webSitePageUrl(RedirectType[inCapitals(`uvalia_${entry.type}`)]);
  }
}
