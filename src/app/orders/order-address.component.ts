import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { OrderAddress } from './orders.model';

@Component({
  selector: 'app-order-address',
  template: `
    @for (line of lines(); track $index) {
      <div>{{ line }}</div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderAddressComponent {
  readonly address = input<OrderAddress>();

  protected readonly lines = computed(() => {
    const { firstName, lastName, line1, line2, postalCode, town } = this.address() ?? {};
    const joined = (...words: (string | undefined)[]) => words.filter(Boolean).join(' ');
    return [joined(firstName, lastName), joined(line1, line2), joined(postalCode, town)].filter(Boolean);
  });
}
