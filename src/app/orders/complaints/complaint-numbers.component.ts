import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OrderComplaint } from './order-complaint.model';

/** What the customer service asks for: the numbers of the complaint and of its order. */
@Component({
  selector: 'app-complaint-numbers',
  template: `
    <dl>
      <div>
        <dt>{{ 'app.orders.complaint.details.number' | translate }}</dt>
        <dd>{{ complaint()?.code }}</dd>
      </div>
      <div>
        <dt>{{ 'app.orders.complaint.details.orderNumber' | translate }}</dt>
        <dd>{{ complaint()?.order?.orderId }}</dd>
      </div>
    </dl>
  `,
  styles: `
    @use '../orders' as *;

    :host {
      display: block;
      margin-top: var(--vemo-space-4);
    }

    dl {
      @include facts;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComplaintNumbersComponent {
  readonly complaint = input<OrderComplaint>();
}
