/*
 * Draws one button with an icon and a caption, and passes a tap on to its host without doing
 * anything else. An empty `staticLabel` counts as none, so the translated `label` takes its place.
 * The host can change the row's height through `--new-list-button-height`.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@common/ui/ion-icon.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { add } from 'ionicons/icons';

/** The row that starts a new list. Its host opens the prompt, with `injectOpenNewListPrompt()`. */
@Component({
  selector: 'app-new-list-button',
  template: `
    <button type="button" [class.centred]="centerContent()" (click)="clicked.emit()">
      <ion-icon [icon]="icon()" aria-hidden="true" />
      <span>{{ staticLabel() || (label() | translate) }}</span>
    </button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: block;
    }

    button {
      @include row-button;
      min-height: var(--new-list-button-height, 54px);
      padding-inline: var(--vemo-gutter);
      color: var(--vemo-orange-ink);
      font-weight: 700;

      &:focus-visible {
        @include focus-ring(-2px);
      }
    }

    ion-icon {
      flex: none;
      font-size: 22px;
    }

    .centred {
      justify-content: center;
      gap: var(--vemo-space-2);

      span {
        flex: initial;
      }
    }
  `,
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewListButtonComponent {
  /** A translation key. */
  readonly label = input('');
  /** A plain text, shown instead of the label. */
  readonly staticLabel = input<string>();
  /** From `ionicons/icons`. */
  readonly icon = input(add);
  readonly centerContent = input(false, { transform: booleanAttribute });
  /**
   * Carries no value. The native `click` bubbles out of this component as well, so an output of
   * that same name would run a parent's handler twice for one tap.
   */
  readonly clicked = output();
}
