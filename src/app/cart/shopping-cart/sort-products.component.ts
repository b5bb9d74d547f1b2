import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { SetSortType } from '../cart.actions';
import { CartSortType } from '../cart.model';
import { CartSelectors } from '../cart.selectors';

/** Only its close button applies the choice; the back button drops it. */
@Component({
  selector: 'app-sort-products',
  template: `
    <ion-header>
      <app-header title="app.general.sort" titleStartButton="app.general.close" (clickStartButton)="apply()" />
    </ion-header>
    <ion-content>
      <ion-radio-group
        name="sortType"
        [attr.aria-label]="'app.general.sort' | translate"
        [value]="sortType()"
        (ionChange)="sortType.set($event.detail.value)"
      >
        @for (choice of choices; track choice.value) {
          <ion-item lines="full">
            <ion-radio labelPlacement="end" justify="start" [value]="choice.value">
              {{ choice.label | translate }}
            </ion-radio>
          </ion-item>
        }
      </ion-radio-group>
    </ion-content>
  `,
  imports: [HeaderComponent, IonContent, IonHeader, IonItem, IonRadio, IonRadioGroup, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortProductsComponent extends ModalScreen {
  private readonly store = inject(Store);
  private readonly sort = this.store.selectSignal(CartSelectors.sort);

  protected readonly sortType = signal(this.sort());
  protected readonly choices = [
    { value: CartSortType.RecentlyAdded, label: 'app.general.sort.sortByLastInserted' },
    { value: CartSortType.Category, label: 'app.general.sort.sortByCategory' },
  ];

  protected apply(): void {
    if (this.sortType() !== this.sort()) this.store.dispatch(new SetSortType(this.sortType()));
    this.closeModal();
  }
}
