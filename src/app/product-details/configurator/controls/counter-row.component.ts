import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A label with perhaps a link under it. What goes inside stands at the end: a control, or lines of text. */
@Component({
  selector: 'app-counter-row',
  template: `
    <div class="start">
      <b>{{ label() | translate }}</b>
      @if (link(); as link) {
        <button
          type="button"
          [attr.aria-label]="(label() | translate) + ': ' + (link | translate)"
          (click)="linkTapped.emit()"
        >
          {{ link | translate }}
        </button>
      }
    </div>
    <div class="end"><ng-content /></div>
  `,
  styles: `
    @use 'mixins' as *;

    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--vemo-space-1) var(--vemo-space-3);
      min-height: 58px;
      padding-block: var(--vemo-space-3);
    }

    .start {
      flex: 1 1 6rem;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    b {
      display: block;
      font: var(--vemo-text-row);
    }

    button {
      @include text-button;
      @include touch-margin;

      & {
        min-height: 24px;
        font-size: 0.875rem;
      }
    }

    .end {
      display: grid;
      justify-items: end;
      margin-inline-start: auto;
      color: var(--vemo-muted);
      text-align: end;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CounterRowComponent {
  /** Both are translation keys. */
  readonly label = input.required<string>();
  readonly link = input<string | null>();
  readonly linkTapped = output();
}
