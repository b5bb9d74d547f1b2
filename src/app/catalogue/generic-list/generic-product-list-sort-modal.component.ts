import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import type { GenericProductListSortConfig, GenericProductListSortOption } from './generic-product-list.model';

@Component({
  selector: 'app-generic-product-list-sort-modal',
  template: `
    <ion-header>
      <app-header
        title="app.general.sort"
        titleStartButton="app.general.use"
        (clickStartButton)="closeModal(chosen())"
      />
    </ion-header>
    <ion-content>
      <div class="card">
        <ion-radio-group
          compareWith="value"
          [attr.aria-label]="'app.general.sort' | translate"
          [value]="chosen()"
          (ionChange)="chosen.set($event.detail.value)"
        >
          @for (option of config().sortOptions; track option.value) {
            <ion-radio class="row" justify="space-between" [value]="option">{{ option.name | translate }}</ion-radio>
          }
        </ion-radio-group>
      </div>
    </ion-content>
  `,
  styleUrl: '../filter/_filter.scss',
  imports: [HeaderComponent, IonContent, IonHeader, IonRadio, IonRadioGroup, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericProductListSortModalComponent extends ModalScreen<GenericProductListSortOption> {
  readonly config = input.required<GenericProductListSortConfig>();

  protected readonly chosen = linkedSignal(() => this.config().selectedOption ?? this.config().sortOptions[0]);
}
