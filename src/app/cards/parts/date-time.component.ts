import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { appDate } from '@common/utils/app-date';
import { interval, map } from 'rxjs';

/** A running clock under a turning label, which shows the staff at the till that this is no screenshot. */
@Component({
  selector: 'date-time',
  template: `
    <span>{{ now().format('DD/MM/YY') }}</span>
    <span>{{ now().format('HH:mm:ss') }}</span>
    <i [attr.data-name]="cardName()"></i>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: none;
      justify-items: end;
      color: var(--vemo-muted);
      font: 650 12px/14px var(--vemo-font);
      perspective: 150px;
    }

    i {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      color: var(--vemo-blue);
      font: italic 800 18px/1 var(--vemo-font);
      opacity: 0.2;
      animation: turn 4s linear infinite;

      &::before {
        content: attr(data-name);
      }

      @media (prefers-reduced-motion: reduce) {
        animation: none;
      }
    }

    @keyframes turn {
      25%,
      50% {
        rotate: y 180deg;
      }

      75%,
      100% {
        rotate: y 360deg;
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateTimeComponent {
  readonly cardName = input.required<string>();

  protected readonly now = toSignal(interval(1000).pipe(map(() => appDate())), { initialValue: appDate() });
}
