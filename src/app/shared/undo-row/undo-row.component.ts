import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where a row was deleted. Its content says what has gone; the button brings it back. */
@Component({
  selector: 'app-undo-row',
  template: `
    <p role="status"><ng-content /></p>
    <button type="button" (click)="undo.emit()">{{ button() | translate }}</button>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: end;
      column-gap: var(--vemo-space-3);
      padding: var(--vemo-space-1) var(--vemo-gutter);
      background: var(--vemo-sunken);
    }

    p {
      flex: 1 1 9rem;
      margin: var(--vemo-space-2) 0;
      font: var(--vemo-text-body);
      overflow-wrap: anywhere;
    }

    button {
      @include text-button;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UndoRowComponent {
  /** The key of the button's text. */
  readonly button = input.required<string>();
  readonly undo = output();
}
