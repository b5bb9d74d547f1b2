import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ComingSoonComponent } from '@app/shared/coming-soon/coming-soon.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { NavigateBack } from '@app/shell/navigation/navigation.actions';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Store } from '@ngxs/store';
import { ScannerProductHandling } from './scanner.model';

@Component({
  selector: 'products-scanner',
  template: `
    <ion-header>
      <app-header titleStartButton="app.general.close" (clickStartButton)="close()" />
    </ion-header>
    <ion-content>
      <app-coming-soon heading="app.comingSoon.scanner" />
    </ion-content>
  `,
  imports: [ComingSoonComponent, HeaderComponent, IonContent, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductsScannerComponent extends ModalScreen {
  private readonly store = inject(Store);

  readonly scannerProductHandling = input<ScannerProductHandling>(ScannerProductHandling.product_detail);

  protected close(): void {
    this.store.dispatch(new NavigateBack());
  }
}
