import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronForward } from 'ionicons/icons';

/** A row of a card that leads somewhere. Its host hears the click, and may set `--icon-color`. */
@Component({
  selector: 'app-menu-row',
  template: `
    <button type="button">
      @if (icon(); as icon) {
        <ion-icon [icon]="icon" aria-hidden="true" />
      }
      <span>{{ label() | translate }}</span>
      <ion-icon class="onward" [icon]="chevronForward" aria-hidden="true" />
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
    }

    button {
      @include row-button;
      min-height: 50px;
    }

    ion-icon {
      flex: none;
      color: var(--icon-color, var(--vemo-slate));
      font-size: 22px;
    }

    .onward {
      color: var(--vemo-muted);
      font-size: 16px;
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuRowComponent {
  /** A text key; a text that is none is shown as it stands. */
  readonly label = input.required<string>();
  readonly icon = input<string>();

  protected readonly chevronForward = chevronForward;
}
