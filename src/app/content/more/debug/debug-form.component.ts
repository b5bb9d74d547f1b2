import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';

/** One text field and the button that hands its text over as it was typed. */
@Component({
  selector: 'app-debug-form',
  template: `
    <form (submit)="send($event, field.value)">
      <ion-input #field labelPlacement="stacked" [label]="label()" [placeholder]="placeholder()" />
      <ion-button type="submit" expand="block" color="secondary">{{ button() }}</ion-button>
    </form>
  `,
  styles: `
    form {
      display: grid;
      gap: var(--vemo-space-2);
    }
  `,
  imports: [IonButton, IonInput],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DebugFormComponent {
  readonly label = input.required<string>();
  readonly placeholder = input.required<string>();
  readonly button = input.required<string>();
  readonly submitted = output<string>();

  protected send(submission: Event, text: unknown): void {
    submission.preventDefault();
    this.submitted.emit(typeof text === 'string' ? text : '');
  }
}
