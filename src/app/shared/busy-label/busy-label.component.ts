import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** The label of a button that can be busy. It stays under the spinner, so that the button keeps its size and name. */
@Component({
  selector: 'app-busy-label',
  template: `
    <span [style.opacity]="busy() ? 0 : null"><ng-content /></span>
    @if (busy()) {
      <ion-spinner name="crescent" [attr.aria-label]="'app.general.loading' | translate" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    ion-spinner {
      position: absolute;
      top: 50%;
      left: 50%;
      color: inherit;
      translate: -50% -50%;
    }
  `,
  imports: [IonSpinner, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BusyLabelComponent {
  readonly busy = input.required<boolean>();
}
