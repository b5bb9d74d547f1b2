/*
 * Draws a circle in one of three looks, empty, ticked or spinning, purely from two inputs that
 * become classes on the host. The template is empty: the tick is a rotated box with two borders in
 * `::after`, and the spinner is the host's own border turning. Busy wins over checked, since the
 * ticked style excludes `.busy`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Only the look of a round tick box; the control around it has the role. Far cheaper than `ion-checkbox`. */
@Component({
  selector: 'app-tick-box',
  template: '',
  styles: `
    :host {
      display: grid;
      flex: none;
      place-content: center;
      width: 24px;
      height: 24px;
      border: 2px solid var(--vemo-line-strong);
      border-radius: 50%;
      background: var(--vemo-surface);
    }

    :host(.checked:not(.busy)) {
      border-color: var(--vemo-orange);
      background: var(--vemo-orange);

      &::after {
        content: '';
        width: 6px;
        height: 11px;
        border: solid var(--vemo-ink);
        border-width: 0 2px 2px 0;
        rotate: 45deg;
        translate: 0 -1px;
      }
    }

    :host(.busy) {
      border-color: var(--vemo-orange-tint);
      border-top-color: var(--vemo-orange-ink);
      animation: turn 750ms linear infinite;
    }

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }
  `,
  host: { '[class.checked]': 'checked()', '[class.busy]': 'busy()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TickBoxComponent {
  /**
   * Nothing here changes it on a tap; the surrounding control has to pass the new value in.
   */
  readonly checked = input.required<boolean>();
  /** Shows a spinner instead. */
  readonly busy = input(false);
}
