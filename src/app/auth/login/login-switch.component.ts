import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment/environment';
import { HeaderComponent } from '@app/shared/header/header.component';
import { IllustrationComponent } from '@app/shared/illustration/illustration.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { LineWhenScrolledComponent } from '@app/shared/line-when-scrolled/line-when-scrolled.component';
import { SafeHtmlPipe } from '@app/shared/pipes/safe-html.pipe';
import { I18nSelectors } from '@app/shell/i18n/i18n.selectors';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { GamesSelectors } from '@app/stamp-passes/games/games.selectors';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { LoginFooterComponent } from './login-footer.component';
import { type LoginPage, type LoginPageProperties, LoginPageType } from './login.model';

const GAME_PICTURES = `${ENVIRONMENT.URLS.CDN_HOST}/DigitalCouponing/GameStartbild`;

/** The login's first page: says why a login is asked for. */
@Component({
  selector: 'app-login-switch',
  templateUrl: './login-switch.component.html',
  styleUrl: './login-switch.component.scss',
  imports: [
    HeaderComponent,
    IllustrationComponent,
    IonContent,
    IonHeader,
    LineWhenScrolledComponent,
    LoginFooterComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginSwitchComponent {
  private readonly store = inject(Store);
  private readonly inModalNav = inject(InModalNavComponent);
  private readonly gameCode = this.store.selectSignal(GamesSelectors.loginTriggerCode);
  private readonly language = this.store.selectSignal(I18nSelectors.currentLang);

  readonly loginPageProperties = input.required<LoginPageProperties>();

  protected readonly failedPicture = signal<string | null>(null);
  protected readonly gamePicture = computed(() => {
    const code = this.gameCode();
    if (this.loginPageProperties().type !== LoginPageType.GAME || !code) return null;
    const picture = `${GAME_PICTURES}/Logintrigger-${encodeURIComponent(code)}-${this.language()}.jpg`;
    return picture === this.failedPicture() ? null : picture;
  });

  protected readonly descriptionValues = computed(() =>
    Object.fromEntries(this.loginPageProperties().descriptionInterpolators.entries()),
  );

  protected openPage(page: LoginPage): void {
    this.inModalNav.push(page, { loginPageProperties: this.loginPageProperties() });
  }

  protected close(): void {
    this.store.dispatch(new NavigateBack());
  }
}
