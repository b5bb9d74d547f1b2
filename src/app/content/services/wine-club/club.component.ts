import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TriggerLogin, ZvidLogin } from '@app/auth/auth.actions';
import { LoginTriggerType, RedirectType, ZvidLoginType } from '@app/auth/auth.model';
import { AuthSelectors } from '@app/auth/auth.selectors';
import { AuthService } from '@app/auth/auth.service';
import { TitleCode } from '@app/auth/user/user.model';
import { UserSelectors } from '@app/auth/user/user.selectors';
import { URLS } from '@app/core/environment/urls';
import { DisplayDialog } from '@app/core/notifications/notifications.actions';
import { HeaderComponent } from '@app/shared/header/header.component';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { IabLoad } from '@app/shell/in-app-browser/in-app-browser.actions';
import { NavigateToPage } from '@app/shell/navigation/navigation.actions';
import { RouteType } from '@app/shell/navigation/navigation.model';
import { DeviceSelectors } from '@common/device/device.selectors';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { chevronForward } from 'ionicons/icons';
import { type ClubLinkConfig, linkConfig, myUvaliaConfig } from './club-links';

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
  private readonly language = this.store.selectSnapshot(I18nSelectors.currentLang);
  private readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  private readonly account = this.store.selectSignal(UserSelectors.account);

  protected readonly onwardIcon = chevronForward;
  protected readonly hasZelvoId = this.store.selectSignal(UserSelectors.isLoggedInWithZelvoId);
  /** A membership that hangs on the shop login opens nothing here. */
  protected readonly isMember = computed(() => this.hasZelvoId() && Boolean(this.account()?.uvalia));
  protected readonly links = computed(() => (this.isMember() ? [myUvaliaConfig, ...linkConfig] : linkConfig));
  protected readonly logo = computed(() => {
    const name = this.isMember() ? `label_mein_uvalia_${this.language}` : 'label_uvalia';
    return `/assets/illustrations/${name}.svg`;
  });

  protected triggerLogin(): void {
    this.unlessCompany(new TriggerLogin(LoginTriggerType.UVALIA));
  }

  protected becomeUvaliaMember(): void {
    this.unlessCompany(new ZvidLogin({ zvidLoginType: ZvidLoginType.CREATEUVALIAMEMBERSHIP }));
  }

  protected handleLink(entry: ClubLinkConfig): void {
    if (entry.target === 'external') this.store.dispatch(new IabLoad({ url: this.webAddressOf(entry) }));
    else this.store.dispatch(new NavigateToPage({ route: { url: entry.target, routeType: RouteType.Page } }));
  }

  private webAddressOf(entry: ClubLinkConfig & { target: 'external' }): string {
    if (entry.useLoggedOutUvaliaUrl && !this.isLoggedIn()) {
      const path = URLS.UVALIA[inCapitals(`${entry.type}_${this.language}`)];
      return `${URLS.HOST}${path}?source=app`;
    }
    return AuthService.buildMobileAppLoginUrl({
      language: this.language,
      access_token: this.store.selectSnapshot(AuthSelectors.accessToken),
      device_id: this.store.selectSnapshot(DeviceSelectors.uuid),
      redirectType: RedirectType[inCapitals(`uvalia_${entry.type}`)],
    });
  }

  private unlessCompany(action: TriggerLogin | ZvidLogin): void {
    const isCompany = this.isLoggedIn() && this.account()?.titleCode === TitleCode.Company;
    const refusal = new DisplayDialog({
      title: 'vemozelvoid.linking.corporate.account.notpossible.title',
      message: 'account.loyality.programs.zelvo.company.note',
      buttons: [{ text: 'app.general.ok' }],
    });
    this.store.dispatch(isCompany ? refusal : action);
  }
}
