import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ChoicesComponent } from '@app/shared/choices/choices.component';
import { injectConfirm } from '@app/shared/confirm';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { trashOutline } from 'ionicons/icons';
import { DELETE_ALL_QUESTION } from '../../delete-all-question';
import { SORT_CHOICES } from '../../rows/sort-choices';
import { DeleteAllEntries, UpdateSortOrder } from '../shopping-list.actions';
import { ShoppingListSelectors } from '../shopping-list.selectors';

@Component({
  selector: 'app-shopping-list-configuration',
  template: `
    <ion-header>
      <app-header title="app.general.edit" titleEndButton="app.general.close" (clickEndButton)="close()" />
    </ion-header>
    <ion-content>
      <h2>{{ 'app.pages.shoppingList.productSort.title' | translate }}</h2>
      <app-choices
        label="app.pages.shoppingList.productSort.title"
        [choices]="sortChoices"
        [value]="sortOrder()"
        (chosen)="sortOrder.set($event)"
      />
      <button type="button" (click)="deleteAll()">
        <ion-icon [icon]="deleteIcon" aria-hidden="true" />
        <span>{{ 'wishlist.detail.delete.all.product' | translate }}</span>
      </button>
    </ion-content>
  `,
  styles: `
    @use '../../lists' as *;

    h2 {
      @include group-heading;
    }

    button {
      @include action-row;
      margin-top: var(--vemo-space-6);
      color: var(--vemo-red);
    }
  `,
  imports: [ChoicesComponent, HeaderComponent, IonContent, IonHeader, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShoppingListConfigurationComponent extends ModalScreen {
  private readonly store = inject(Store);
  private readonly confirm = injectConfirm();
  private readonly storedOrder = this.store.selectSignal(ShoppingListSelectors.activeSortOrder);

  protected readonly sortChoices = SORT_CHOICES;
  protected readonly deleteIcon = trashOutline;
  protected readonly sortOrder = signal(this.storedOrder());

  protected close(): void {
    if (this.sortOrder() !== this.storedOrder()) this.store.dispatch(new UpdateSortOrder(this.sortOrder()));
    this.closeModal();
  }

  protected async deleteAll(): Promise<void> {
    if (!(await this.confirm(DELETE_ALL_QUESTION))) return;
    this.store.dispatch(new DeleteAllEntries());
    this.close();
  }
}
