import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ChoicesComponent } from '@app/shared/choices/choices.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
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
      <app-choices label="app.general.sort" [choices]="choices" [value]="sortType()" (chosen)="sortType.set($event)" />
    </ion-content>
  `,
  imports: [ChoicesComponent, HeaderComponent, IonContent, IonHeader],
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
