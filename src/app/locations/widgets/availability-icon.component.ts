import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { AvailabilityOverview } from '../locations.model';

/** The small mark of a stock status. Without an icon it keeps its place, so that nothing jumps when one comes. */
@Component({
  selector: 'app-availability-icon',
  template: '',
  styles: `
    :host {
      display: block;
      flex: none;
      width: var(--size, 22px);
      height: var(--size, 22px);
      background: var(--vemo-sunken);
      border-radius: 50%;
      mask: center / contain no-repeat;
    }

    :host(.success) {
      background: var(--vemo-green-ink);
    }

    :host(.danger) {
      background: var(--vemo-red);
    }

    :host(.primary) {
      background: var(--vemo-orange-ink);
    }

    :host(.medium) {
      background: var(--vemo-muted);
    }
  `,
  host: { '[class]': 'color()', '[style.mask-image]': 'icon() && "url(" + icon() + ")"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvailabilityIconComponent {
  readonly icon = input<string>();
  readonly color = input<AvailabilityOverview['iconColor'] | 'medium'>();
}
