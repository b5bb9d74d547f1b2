import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { type Choice, ChoicesComponent } from '@app/shared/choices/choices.component';
import { HeaderComponent } from '@app/shared/header/header.component';
import { ModalScreen } from '@app/shared/modal-screen';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

/** Asks for one of a few values, and closes with it when the end button is tapped. Texts are translation keys. */
@Component({
  selector: 'app-choice-modal',
  template: `
    <ion-header>
      <app-header
        [title]="heading()"
        [titleStartButton]="cancelButton()"
        [titleEndButton]="applyButton()"
        (clickStartButton)="closeModal()"
        (clickEndButton)="closeModal(chosen())"
      />
    </ion-header>
    <ion-content>
      <app-choices [label]="heading()" [choices]="choices()" [value]="chosen()" (chosen)="chosen.set($event)" />
    </ion-content>
  `,
  imports: [ChoicesComponent, HeaderComponent, IonContent, IonHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoiceModalComponent<T extends string> extends ModalScreen<T> {
  readonly heading = input.required<string>();
  readonly choices = input.required<Choice<T>[]>();
  readonly initial = input.required<T>();
  readonly applyButton = input.required<string>();
  readonly cancelButton = input<string>();

  protected readonly chosen = linkedSignal(() => this.initial());
}
