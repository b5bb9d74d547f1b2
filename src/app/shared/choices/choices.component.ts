import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';

export interface Choice<T> {
  value: T;
  /** A translation key. */
  label: string;
}

/** One radio row for each choice. */
@Component({
  selector: 'app-choices',
  template: `
    <ion-radio-group
      [attr.aria-label]="label() | translate"
      [value]="value()"
      (ionChange)="chosen.emit($event.detail.value)"
    >
      @for (choice of choices(); track choice.value) {
        <ion-item lines="full">
          <ion-radio labelPlacement="end" justify="start" [value]="choice.value">
            {{ choice.label | translate }}
          </ion-radio>
        </ion-item>
      }
    </ion-radio-group>
  `,
  imports: [IonItem, IonRadio, IonRadioGroup, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesComponent<T extends string> {
  /** The key of the text that names the group to a screen reader. */
  readonly label = input.required<string>();
  readonly choices = input.required<Choice<T>[]>();
  readonly value = input<T>();
  readonly chosen = output<T>();
}
