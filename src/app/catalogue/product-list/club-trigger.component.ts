import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TriggerLogin } from '@app/auth/auth.actions';
import { LoginTriggerType, LoginType } from '@app/auth/auth.model';
import { refuseCompany } from '@app/auth/refuse-company';
import { USER } from '@app/auth/user/user.selectors';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';

/** Invites those who browse a wine sub-shop to join the wine club. */
@Component({
  selector: 'app-club-trigger',
  template: `
    @if (!isMember()) {
      <div>
        <p>{{ 'app.components.uvalia.clubTrigger.message' | translate }}</p>
        <ion-button fill="outline" (click)="triggerUvaliaLogin()">
          {{ 'app.more.uvalia.clubButton' | translate }}
        </ion-button>
      </div>
    }
  `,
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--vemo-space-3) var(--vemo-space-4);
      padding: var(--vemo-space-4) var(--vemo-gutter);
      background: var(--vemo-purple);
      color: var(--vemo-surface);
    }

    p {
      flex: 1 1 14rem;
      margin: 0;
      font: var(--vemo-text-row);
    }

    ion-button.button-outline {
      --background: var(--vemo-surface);
      --border-color: var(--vemo-surface);
    }
  `,
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClubTriggerComponent {
  private readonly store = inject(Store);
  private readonly user = this.store.selectSignal(USER);

  protected readonly isMember = computed(() => {
    const { isLoggedIn, loginType, account } = this.user();
    return isLoggedIn && loginType === LoginType.ZelvoId && Boolean(account?.uvalia);
  });

  protected triggerUvaliaLogin(): void {
    if (!refuseCompany(this.store)) this.store.dispatch(new TriggerLogin(LoginTriggerType.UVALIA));
  }
}
