import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ProductPictureComponent } from '@app/product/pictures/product-picture.component';
import { TranslatePipe } from '@ngx-translate/core';
import { type OrderComplaintRequestEntry, productOf, reasonKey } from './order-complaint.model';

/** One product of a complaint: how many were bought, what is wrong, and with how many. */
@Component({
  selector: 'app-order-complaint-entry',
  template: `
    <div class="product">
      <app-product-picture [product]="product()" />
      <div>
        <b>{{ product().title }}</b>
        <small>{{ product().code }}</small>
      </div>
    </div>
    <dl>
      <div>
        <dt>{{ 'app.orders.complaint.details.orderedAmount' | translate }}</dt>
        <dd>{{ entry().orderedQuantity }}</dd>
      </div>
      @if (entry().complaintReason; as reason) {
        <div>
          <dt>{{ 'app.orders.complaint.details.title' | translate }}</dt>
          <dd>{{ reasonKey(reason) | translate }}</dd>
        </div>
      }
      <div>
        <dt>{{ 'app.orders.complaint.details.returnedAmount' | translate }}</dt>
        <dd>{{ entry().quantity }}</dd>
      </div>
    </dl>
  `,
  styles: `
    @use '../orders' as *;

    :host {
      display: block;
      border-bottom: 1px solid var(--vemo-line);
      background: var(--vemo-surface);
    }

    .product {
      display: flex;
      align-items: center;
      gap: 14px;
      padding: 14px var(--vemo-gutter) 0;
      font: var(--vemo-text-row);
      overflow-wrap: anywhere;
    }

    app-product-picture {
      flex: none;
      width: 52px;
    }

    small {
      display: block;
      color: var(--vemo-muted);
      font: var(--vemo-text-small);
    }

    dl {
      @include facts;
    }
  `,
  imports: [ProductPictureComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderComplaintEntryComponent {
  readonly entry = input.required<OrderComplaintRequestEntry>();

  protected readonly reasonKey = reasonKey;
  protected readonly product = computed(() => productOf(this.entry()));
}
