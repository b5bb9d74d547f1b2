import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngxs/store';
import { OrderComplaintEntryComponent } from '../order-complaint-entry.component';
import { OrderComplaintSelectors } from '../order-complaint.selectors';

@Component({
  selector: 'app-new-order-complaint-check',
  template: `
    <h2>{{ 'app.orders.complaint.create.step.two.description' | translate }}</h2>
    @for (entry of entries(); track entry.productData.code) {
      <app-order-complaint-entry [entry]="entry" />
    }

    <h2>{{ 'app.orders.complaint.create.overview.information.title' | translate }}</h2>
    <p>
      <b>{{ 'app.orders.complaint.create.overview.information.refund.title' | translate }}</b>
      {{ 'app.orders.complaint.create.overview.information.refund.description' | translate }}
    </p>
    <p>
      <b>{{ 'app.orders.complaint.create.overview.information.numberOfProducts' | translate }}</b>
      {{ numberOfComplainedProducts() }}
    </p>
  `,
  styles: `
    @use 'mixins' as *;
    @use '../../orders' as *;

    :host {
      @include column;
    }

    :host(:focus-visible) {
      @include focus-ring(-2px);
    }

    h2 {
      @include group-heading;
    }

    p {
      @include note;
      border-bottom: 1px solid var(--vemo-line);
    }

    b {
      display: block;
      color: var(--vemo-ink);
    }
  `,
  imports: [OrderComplaintEntryComponent, TranslatePipe],
  // It takes the focus, or a step without any button could not be scrolled by keyboard.
  host: { tabindex: '0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewOrderComplaintCheckComponent {
  protected readonly entries = inject(Store).selectSignal(OrderComplaintSelectors.entriesToSend);
  protected readonly numberOfComplainedProducts = computed(() =>
    this.entries().reduce((sum, { quantity }) => sum + quantity, 0),
  );
}
