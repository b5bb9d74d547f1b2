import { ChangeDetectionStrategy, Component, effect, ElementRef, input, output, viewChild } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

export interface CounterChoice<T> {
  value: T;
  name: string;
}

/** One radio button for each choice. */
@Component({
  selector: 'app-counter-choices',
  template: `
    <ion-radio-group #group [attr.aria-label]="label()" (ionChange)="chosen.emit($event.detail.value)">
      @for (choice of choices(); track choice.value) {
        <ion-radio labelPlacement="end" justify="start" [value]="choice.value" [disabled]="disabled()">
          {{ choice.name }}
        </ion-radio>
      }
    </ion-radio-group>
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--vemo-space-2);
    }

    ion-radio {
      display: block;
      padding-block: 10px;
    }
  `,
  imports: [IonRadio, IonRadioGroup],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CounterChoicesComponent<T> {
  /** Names the group to a screen reader. */
  readonly label = input.required<string>();
  readonly choices = input.required<CounterChoice<T>[]>();
  readonly value = input<T>();
  /** With each new number, `value` is taken over again. */
  readonly revision = input(0);
  readonly disabled = input(false);
  readonly chosen = output<T>();

  private readonly group = viewChild.required<string, ElementRef<HTMLIonRadioGroupElement>>('group', {
    read: ElementRef,
  });

  constructor() {
    // A binding would not undo a refused choice, since the bound value has not changed.
    effect(() => {
      this.revision();
      this.group().nativeElement.value = this.value();
    });
  }
}
