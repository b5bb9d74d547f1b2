import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BusyLabelComponent } from '@app/shared/busy-label/busy-label.component';
import { InModalNavComponent } from '@app/shared/in-modal-nav/in-modal-nav.component';
import { ThrottledClickDirective } from '@app/shared/throttled-click/throttled-click.directive';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { finalize } from 'rxjs';
import { RegisterUser, ZvidCasLogout, ZvidLogin } from '../auth.actions';
import { LoginType, ZvidLoginType } from '../auth.model';
import { UserSelectors } from '../user/user.selectors';
import { type LoginPageProperties, LoginPageType } from './login.model';
import { LoginShopLoginComponent } from './shop-login/login-shop-login.component';

/** The ways in, at the bottom of the login's first page and of its benefit pages. */
@Component({
  selector: 'app-login-footer',
  templateUrl: './login-footer.component.html',
  styleUrl: './login-footer.component.scss',
  imports: [BusyLabelComponent, IonButton, ThrottledClickDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginFooterComponent {
  private readonly store = inject(Store);
  private readonly destroyRef = inject(DestroyRef);
  private readonly inModalNav = inject(InModalNavComponent);
  private readonly loginType = this.store.selectSignal(UserSelectors.loginType);

  readonly loginPageProperties = input.required<LoginPageProperties>();

  protected readonly LoginPageType = LoginPageType;
  protected readonly isLoggedIn = this.store.selectSignal(UserSelectors.isLoggedIn);
  protected readonly isJoining = signal(false);

  protected buttonTriggerZvidLogin(): void {
    this.store.dispatch(new ZvidLogin());
  }

  protected buttonTriggerShopLogin(): void {
    this.inModalNav.push(LoginShopLoginComponent);
  }

  protected buttonTriggerRegistration(): void {
    const hasShopLogin = this.isLoggedIn() && this.loginType() === LoginType.Shop;
    if (this.loginPageProperties().type !== LoginPageType.ZVID) this.store.dispatch(new RegisterUser());
    else this.openSignIn(hasShopLogin ? ZvidLoginType.LINKSHOPACCOUNTWITHZVID : ZvidLoginType.REGISTERZVID);
  }

  protected buttonTriggerUvaliaLoginAndCheck(): void {
    this.openSignIn(ZvidLoginType.LOGINWITHZVIDANDCHECKUVALIAMEMBERSHIP);
  }

  /** The web logout takes up to seconds. Whoever has left the page by then no longer expects a browser to open. */
  protected buttonTriggerUvaliaRegistration(): void {
    if (this.isJoining()) return;
    this.isJoining.set(true);
    this.store
      .dispatch(new ZvidCasLogout())
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.isJoining.set(false)),
      )
      .subscribe(() => this.openSignIn(ZvidLoginType.CREATEUVALIAMEMBERSHIP));
  }

  private openSignIn(zvidLoginType: ZvidLoginType): void {
    this.store.dispatch(new ZvidLogin({ zvidLoginType }));
  }
}
