import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ShowBiometricAuthDialog } from '@app/auth/biometrics/biometrics.actions';
import { BiometricSelectors } from '@app/auth/biometrics/biometrics.selectors';
import { HeaderComponent } from '@app/shared/header/header.component';
import { NoContentPlaceholderComponent } from '@app/shared/no-content-placeholder/no-content-placeholder.component';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { toPage } from '../cards-navigation';
import { injectAttempt } from '../parts/attempt';

/** Stands in for the cards while the biometric lock is closed. */
@Component({
  selector: 'app-cards-module-protected',
  template: `
    <ion-header>
      <app-header backButton title="app.cards" />
    </ion-header>
    <ion-content>
      <app-no-content-placeholder
        image="assets/illustrations/locked.webp"
        headline="app.cards.locked.info.title"
        description="app.cards.locked.info.description"
        button="app.cards.locked.info.button.unlock"
        (buttonClicked)="unlock()"
      />
      <ion-button expand="block" fill="clear" (click)="goToSettings()">
        {{ 'app.cards.locked.info.button.goToSettings' | translate }}
      </ion-button>
    </ion-content>
  `,
  styles: 'app-no-content-placeholder { padding-block: 12vh var(--vemo-space-2); }',
  imports: [HeaderComponent, IonButton, IonContent, IonHeader, NoContentPlaceholderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardsModuleProtectedPage {
  private readonly store = inject(Store);
  private readonly attempt = injectAttempt();

  protected goToSettings(): void {
    this.store.dispatch(toPage('tabs/more/settings'));
  }

  protected async unlock(): Promise<void> {
    await this.attempt(new ShowBiometricAuthDialog());
    if (this.store.selectSnapshot(BiometricSelectors.sectionRequiresBiometricAuthentication('card_module'))) return;
    this.store.dispatch(toPage(`tabs/${this.store.selectSnapshot(NavigationSelectors.activeTab)}/cards`));
  }
}
