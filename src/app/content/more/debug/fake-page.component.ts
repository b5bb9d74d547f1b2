import { ChangeDetectionStrategy, Component } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** Shows where a partner's app would stand inside ours. */
@Component({
  selector: 'app-fake-page',
  template: `
    <ion-header><app-header title="Fake-page" /></ion-header>
    <ion-content><h2>Fake-component works!</h2></ion-content>
  `,
  styles: `
    h2 {
      font: var(--vemo-text-row);
      text-align: center;
    }
  `,
  imports: [HeaderComponent, IonContent, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FakePageComponent {}
