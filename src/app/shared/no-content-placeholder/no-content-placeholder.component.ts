import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** What stands in for a list that is empty. Texts are translation keys. */
@Component({
  selector: 'app-no-content-placeholder',
  template: `
    @if (image(); as image) {
      <img [src]="image" alt="" />
    }
    @if (headline(); as headline) {
      <h2>{{ headline | translate }}</h2>
    }
    @if (description(); as description) {
      <p>{{ description | translate }}</p>
    }
    @if (button(); as label) {
      <ion-button (click)="buttonClicked.emit()">{{ label | translate }}</ion-button>
    }
  `,
  styleUrl: './no-content-placeholder.component.scss',
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoContentPlaceholderComponent {
  readonly image = input<string>();
  readonly headline = input<string>();
  readonly description = input<string>();
  readonly button = input<string>();
  readonly buttonClicked = output();
}
