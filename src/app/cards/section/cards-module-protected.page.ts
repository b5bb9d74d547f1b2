import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { NavigationSelectors } from '@app/shell/navigation/navigation.selectors';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { toPage } from '../cards-navigation';
import { CardsLock } from './cards-lock.service';
import { CardsLockedComponent } from './cards-locked.component';

/** Where whoever enters the cards ends while the biometric lock is shut. */
@Component({
  selector: 'app-cards-module-protected',
  template: `
    <ion-header>
      <app-header backButton title="app.cards" />
    </ion-header>
    <ion-content>
      <app-cards-locked (unlock)="unlock()" />
      <ion-button expand="block" fill="clear" (click)="goToSettings()">
        {{ 'app.cards.locked.info.button.goToSettings' | translate }}
      </ion-button>
    </ion-content>
  `,
  imports: [CardsLockedComponent, HeaderComponent, IonButton, IonContent, IonHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardsModuleProtectedPage {
  private readonly store = inject(Store);
  private readonly lock = inject(CardsLock);

  protected goToSettings(): void {
    this.store.dispatch(toPage('tabs/more/settings'));
  }

  protected async unlock(): Promise<void> {
    if (!(await this.lock.unlock())) return;
    this.store.dispatch(toPage(`tabs/${this.store.selectSnapshot(NavigationSelectors.activeTab)}/cards`));
  }
}
