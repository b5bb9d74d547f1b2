import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { checkmarkCircle, closeCircle } from 'ionicons/icons';

/** Where a card can be used, and where not. */
@Component({
  selector: 'app-cards-possible-uses',
  template: `
    <ion-header>
      <app-header titleStartButton="app.general.close" [title]="keys() + 'title'" (clickStartButton)="closeModal()" />
    </ion-header>
    <ion-content>
      <div class="column">
        <ul>
          @for (answer of answers; track answer.name) {
            <li>
              <ion-icon [class]="answer.name" [icon]="answer.icon" aria-hidden="true" />
              <p>
                <strong>{{ keys() + answer.name + '.title' | translate }}</strong>
                {{ keys() + answer.name + '.description' | translate }}
              </p>
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
  styles: `
    @use '../cards' as *;

    .column {
      @include column;
    }

    ul {
      @include sheet;
    }

    ion-icon {
      flex: none;
      color: var(--vemo-red);
      font-size: 26px;
    }

    .yes {
      color: var(--vemo-green-ink);
    }
  `,
  imports: [HeaderComponent, IonContent, IonHeader, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PossibleUsesComponent extends ModalScreen {
  readonly cardType = input<'paymentCard' | 'zelvo'>('paymentCard');

  protected readonly keys = computed(() => `app.cards.${this.cardType()}.possibleUses.`);
  protected readonly answers = [
    { name: 'yes', icon: checkmarkCircle },
    { name: 'no', icon: closeCircle },
  ];
}
