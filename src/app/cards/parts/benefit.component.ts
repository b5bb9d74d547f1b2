import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A dotted row under a card: a title over a text. Both are translation keys. */
@Component({
  selector: 'app-benefit',
  template: `
    @if (heading(); as heading) {
      <strong>{{ heading | translate }}</strong>
    }
    {{ text() | translate: params() }}
  `,
  styles: `
    :host {
      display: block;
      padding: var(--vemo-space-3) 0 var(--vemo-space-3) var(--vemo-space-5);
      border-top: 1px solid var(--vemo-line);
      color: var(--vemo-slate);
    }

    :host::before {
      content: '';
      float: left;
      width: 8px;
      height: 8px;
      margin: calc(0.625rem - 4px) 0 0 calc(-1 * var(--vemo-space-5));
      border-radius: 50%;
      background: var(--vemo-blue);
    }

    strong {
      display: block;
      margin-bottom: 2px;
      color: var(--vemo-ink);
      font: var(--vemo-text-row);
      font-weight: 750;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BenefitComponent {
  readonly heading = input<string>();
  readonly text = input.required<string>();
  readonly params = input<Record<string, string>>();
}
